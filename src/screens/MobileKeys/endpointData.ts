/** What the phone is to a building's doors. */
export interface MobileKeyEndpoint {
  uniqueId: string;
  /** It opens doors over Bluetooth. */
  globalBluetooth: boolean;
}

/** By building. */
export type Endpoints = Record<string, MobileKeyEndpoint>;

interface EndpointStore {
  getItem(key: string): Promise<string | null | undefined>;
  setItem(key: string, text: string): Promise<unknown>;
  removeItem(key: string): Promise<unknown>;
}

const key = 'mk-data';

/** Keeps nothing, until another store takes its place. */
let store: EndpointStore = {
  getItem: async () => undefined,
  setItem: async () => undefined,
  removeItem: async () => undefined,
};
export const setMKStore = (replacement: EndpointStore) => {
  store = replacement;
};

let waiting: string | undefined;
let isWriting = false;

/** One write at a time; of what comes meanwhile, only the last is written. */
export const saveEndpointData = async (active: string, endpoints: Endpoints) => {
  waiting = JSON.stringify({ active, endpoints });
  if (isWriting) return;
  isWriting = true;
  while (waiting !== undefined) {
    const text = waiting;
    waiting = undefined;
    try {
      await store.setItem(key, text);
    } catch (error) {
      console.warn('The endpoints of the mobile keys were not kept', error);
    }
  }
  isWriting = false;
};

export const loadEndpointData = async (): Promise<{ active: string; endpoints: Endpoints }> => {
  const text = await store.getItem(key);
  return text ? JSON.parse(text) : { active: '', endpoints: {} };
};
