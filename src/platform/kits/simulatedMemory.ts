import { deviceStorage } from '../storage';

/** What a simulated kit holds. It is still there after a reload, as in the phone itself. */
export const openMemory = <Held>(kit: string, empty: Held) => {
  const key = `SIMULATED-KIT-${kit}`;
  return {
    async read(): Promise<Held> {
      const stored = await deviceStorage.getItem(key);
      return stored ? JSON.parse(stored) : empty;
    },
    write: (held: Held) => deviceStorage.setItem(key, JSON.stringify(held)),
  };
};
