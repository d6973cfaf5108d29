import { deviceStorage } from '~/platform/storage';

/** A value that the device keeps as JSON. One that can't be read counts as absent: it must not stop every later start. */
export const readJson = async <Value>(key: string): Promise<Value | undefined> => {
  try {
    return JSON.parse((await deviceStorage.getItem(key)) ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
};
