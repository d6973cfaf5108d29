import { deviceStorage } from '~/platform/storage';

/** A record or list that the device keeps as JSON. What isn't one counts as absent: it must not stop every later start. */
export const readJson = async <Value extends object>(key: string): Promise<Value | undefined> => {
  try {
    const value = JSON.parse((await deviceStorage.getItem(key)) ?? 'null');
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
};
