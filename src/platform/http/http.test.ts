import { Platform } from 'react-native';
import { isServerTrusted } from './index';

const phoneRequest = global.XMLHttpRequest;
afterEach(() => {
  jest.restoreAllMocks();
  global.XMLHttpRequest = phoneRequest;
});

/** Ends a request the way a phone does: the text of its network layer stands where the answer would. */
const failWith = (responseText: string) => {
  global.XMLHttpRequest = class {
    responseText = responseText;
    onerror?: () => void;
    open() {}
    send() {
      this.onerror?.();
    }
  } as unknown as typeof XMLHttpRequest;
};

test.each([
  ['android', 'javax.net.ssl.SSLHandshakeException: Pin verification failed', false],
  ['ios', 'An SSL error has occurred and a secure connection to the server cannot be made.', false],
  ['ios', 'Une erreur SSL est survenue et une connexion sécurisée avec le serveur ne peut pas être établie.', false],
  ['ios', 'The certificate for this server is invalid.', false],
  ['ios', 'Das Zertifikat für diesen Server ist ungültig.', false],
  ['ios', 'The Internet connection appears to be offline.', true],
  ['android', 'Unable to resolve host "api.dovra.example": No address associated with hostname', true],
  ['android', 'Read error: ssl=0x7a: I/O error during system call, Connection reset by peer', true],
  ['android', 'SSL handshake aborted: ssl=0x7a: I/O error during system call, Connection reset by peer', true],
] as const)('after the answer of %s, %p, the server is trusted: %p', async (system, message, isTrusted) => {
  jest.replaceProperty(Platform, 'OS', system);
  failWith(message);
  expect(await isServerTrusted('https://api.dovra.example')).toBe(isTrusted);
});
