import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, getItemAsync, setItemAsync } from 'expo-secure-store';
import { loadOnce } from './loadOnce';

const keyName = 'storage.key';

const getKey = loadOnce(async () => {
  const stored = await getItemAsync(keyName);
  if (stored) return AESEncryptionKey.import(stored, 'base64');
  const key = await AESEncryptionKey.generate();
  // Background work reads credentials while the phone is locked.
  await setItemAsync(keyName, await key.encoded('base64'), { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });
  return key;
});

export const seal = async (text: string) => {
  const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await getKey());
  return sealed.combined('base64');
};

export const unseal = async (sealed: string) =>
  new TextDecoder().decode(await aesDecryptAsync(AESSealedData.fromCombined(sealed), await getKey()));
