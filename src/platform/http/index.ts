import { Platform } from 'react-native';

const timeLimit = 3000;

/**
 * What the phones' own network layers say of a key that isn't pinned, a broken handshake or a bad certificate. An iPhone
 * says it in its user's language, which keeps these words. Android has "SSL" also in what it says of a lost connection.
 */
const speaksOfDistrust = (message: string) =>
  (Platform.OS === 'ios' ? /\bssl\b|[cz]ertifi[ck]a/i : /pin verification failed|ssl error|certificat/i).test(message);

/**
 * Whether a server is the one that it claims to be. A server that can't be reached, or answers with an error, may well
 * be: only a refused key or certificate speaks against it.
 */
export const isServerTrusted = (address: string) =>
  new Promise<boolean>((resolve) => {
    const request = new XMLHttpRequest(); // unlike fetch, it passes on what the network layer says
    request.onload = () => resolve(true);
    request.ontimeout = () => resolve(true);
    request.onerror = () => resolve(!speaksOfDistrust(request.responseText));
    request.timeout = timeLimit;
    request.open('GET', address);
    request.send();
  });
