import { loadOnce } from './loadOnce';

// A browser has no protected storage. It does keep keys that no script can read out, only use: so what lies in the
// page's storage, is copied from it or shown by the browser's tools is no credential.
const databaseName = 'storage';
const algorithm = 'AES-GCM';
const nonceLength = 12;

const answerOf = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const getKey = loadOnce(async () => {
  const opening = indexedDB.open(databaseName);
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
  const database = await answerOf(opening);
  const fresh = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt']);
  const keys = database.transaction('keys', 'readwrite').objectStore('keys');
  const stored: CryptoKey | undefined = await answerOf(keys.get('key'));
  if (!stored) await answerOf(keys.add(fresh, 'key'));
  database.close();
  return stored ?? fresh;
});

export const seal = async (text: string) => {
  const iv = crypto.getRandomValues(new Uint8Array(nonceLength));
  const sealed = await crypto.subtle.encrypt({ name: algorithm, iv }, await getKey(), new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)));
};

export const unseal = async (sealed: string) => {
  const bytes = Uint8Array.from(atob(sealed), (character) => character.charCodeAt(0));
  const iv = bytes.subarray(0, nonceLength);
  const text = await crypto.subtle.decrypt({ name: algorithm, iv }, await getKey(), bytes.subarray(nonceLength));
  return new TextDecoder().decode(text);
};
