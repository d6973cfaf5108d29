import { deviceStorage } from '~/platform/storage';

const fullKey = (namespace: string, key: string) => `${namespace}$${key}`;

/** Texts on the device under a namespace, so that a service can be handed a storage of its own. */
export const Store = {
  getItem: (namespace: string, key: string) => deviceStorage.getItem(fullKey(namespace, key)),
  setItem: (namespace: string, key: string, value: string) => deviceStorage.setItem(fullKey(namespace, key), value),
  /** Fails where the device keeps the text all the same: what that means is for its service to say. */
  async removeItem(namespace: string, key: string) {
    await deviceStorage.removeItemIf(fullKey(namespace, key), () => true);
  },
  getStore: (namespace: string) => ({
    getItem: (key: string) => Store.getItem(namespace, key),
    setItem: (key: string, value: string) => Store.setItem(namespace, key, value),
    removeItem: (key: string) => Store.removeItem(namespace, key),
  }),
};

export type StoreNamespace = ReturnType<typeof Store.getStore>;
