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

/** A list that the device keeps as JSON, without what in it isn't one of its elements. Anything else counts as absent. */
export const readList = async <Element>(
  key: string,
  isElement: (value: unknown) => value is Element,
  storage?: Pick<StoreNamespace, 'getItem'>,
): Promise<Element[] | undefined> => {
  const stored = await readJson(key, storage);
  return Array.isArray(stored) ? stored.filter(isElement) : undefined;
};

export const isText = (value: unknown) => typeof value === 'string';
