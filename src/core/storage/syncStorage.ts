import { deviceStorage } from '~/platform/storage';

const preloadedKeys = ['region.selected', 'dev:subdomain', 'nestServer:token'];

const decode = (text: string | null): unknown => {
  if (text === null) return null;
  try {
    return JSON.parse(text);
  } catch {
    return text; // stored by other means, as plain text
  }
};

/** The few stored values that are needed where waiting isn't possible: held in memory, kept on the device as JSON. */
class SyncStorageService {
  readonly data = new Map<string, unknown>();

  /** Reads the preloaded keys; until then nothing is known. */
  async init() {
    for (const pair of await deviceStorage.multiGet(preloadedKeys)) this.saveItem(pair);
  }

  saveItem([key, text]: readonly [string, string | null]) {
    this.data.set(key, decode(text));
  }

  /** Null: the device holds nothing under a preloaded key. Undefined: the key isn't known here. */
  get<Value = unknown>(key: string) {
    return this.data.get(key) as Value | null | undefined;
  }

  /** Where the device can't keep the value, it holds until the end of this run. */
  async set(key: string, value: unknown) {
    if (!key) return;
    this.data.set(key, value);
    await deviceStorage
      .setItem(key, JSON.stringify(value))
      .catch((error) => console.warn(`The device did not keep ${key}`, error));
  }

  async remove(key: string) {
    if (!key) return;
    this.data.delete(key);
    await deviceStorage.removeItem(key);
  }

  /** Only keys that are held in memory; all of them without a pattern. */
  async removeAll(pattern?: RegExp) {
    const keys = this.getAllKeys().filter((key) => !pattern || key.search(pattern) >= 0);
    for (const key of keys) this.data.delete(key);
    await deviceStorage.multiRemove(keys);
  }

  getAllKeys() {
    return [...this.data.keys()];
  }
}

export const SyncStorage = new SyncStorageService();
