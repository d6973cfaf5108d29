import { deviceStorage } from '~/platform/storage';
import type { StoreNamespace } from './store';

/** A record or list that the device keeps as JSON. What isn't one counts as absent: it must not stop every later start. */
export const readJson = async <Value extends object>(
  key: string,
  storage: Pick<StoreNamespace, 'getItem'> = deviceStorage,
): Promise<Value | undefined> => {
  try {
    const value = JSON.parse((await storage.getItem(key)) ?? 'null');
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
};
