import AsyncStorage from '@react-native-async-storage/async-storage';
import { seal, unseal } from './sealing';

type Pair = readonly [key: string, value: string | null];

const holdsCredentials = (key: string) =>
  key.startsWith('meteor.session.') ||
  key.startsWith('SaltoMKey-') ||
  key === 'VLX_LOGIN_STATE' ||
  key === 'nestServer:token';
const sealMark = 'sealed:';

// Sealing takes time: without an order, a credential could be written after the removal that came later.
let latest: Promise<unknown> = Promise.resolve();
const inOrder = <Result>(operation: () => Promise<Result>) => {
  const result = latest.then(operation);
  latest = result.catch(() => undefined);
  return result;
};

const write = async (key: string, value: string) =>
  AsyncStorage.setItem(key, holdsCredentials(key) ? sealMark + (await seal(value)) : value);

const read = async ([key, stored]: Pair): Promise<Pair> => {
  if (stored === null || !holdsCredentials(key)) return [key, stored];
  if (stored.startsWith(sealMark)) return [key, await unseal(stored.slice(sealMark.length)).catch(() => null)];
  // An earlier version left it in the clear; if sealing fails, the next read tries again.
  await write(key, stored).catch(() => undefined);
  return [key, stored];
};

/** What the device doesn't let go of is told, and stops nothing: a logout has more to do. */
const remove = (operation: () => Promise<void>) =>
  inOrder(operation).catch((error) => console.warn('The device does not remove what it keeps', error));

const readItem = async (key: string) => (await read([key, await AsyncStorage.getItem(key)]))[1];

/**
 * The device's texts by key, kept across launches. Login credentials and the keys of doors lie sealed among
 * them: the key to them is in the phone's protected storage. A text that can't be read counts as absent.
 */
export const deviceStorage = {
  getItem: (key: string) => inOrder(() => readItem(key)).catch(() => null),
  setItem: (key: string, value: string) => inOrder(() => write(key, value)),
  removeItem: (key: string) => remove(() => AsyncStorage.removeItem(key)),
  /** Looks at the text first, with nothing written in between, and says whether it removed it. */
  removeItemIf: (key: string, isDue: (text: string | null) => boolean) =>
    inOrder(async () => {
      if (!isDue(await readItem(key))) return false;
      await AsyncStorage.removeItem(key);
      return true;
    }),
  multiGet: (keys: readonly string[]) =>
    inOrder(async () => Promise.all((await AsyncStorage.multiGet(keys)).map(read))),
  multiRemove: (keys: readonly string[]) => remove(() => AsyncStorage.multiRemove(keys)),
  getAllKeys: () => inOrder(() => AsyncStorage.getAllKeys()),
  clear: () => inOrder(() => AsyncStorage.clear()),
};
