import { isServerTrusted } from './index';

const phoneRequest = global.XMLHttpRequest;
afterEach(() => {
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
  ['javax.net.ssl.SSLHandshakeException: Pin verification failed', false],
  ['An SSL error has occurred and a secure connection to the server cannot be made.', false],
  ['The certificate for this server is invalid.', false],
  ['The Internet connection appears to be offline.', true],
  ['Unable to resolve host "api.dovra.example": No address associated with hostname', true],
  ['Read error: ssl=0x7a: I/O error during system call, Connection reset by peer', true],
])('after %p the server is trusted: %p', async (message, isTrusted) => {
  failWith(message);
  expect(await isServerTrusted('https://api.dovra.example')).toBe(isTrusted);
});
