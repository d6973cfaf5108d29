const timeLimit = 3000;

// What the phones' own network layers say: of a key that isn't pinned, of a broken handshake, of a bad certificate.
const untrusted = /pin verification failed|ssl error|certificat/i;

/**
 * Whether a server is the one that it claims to be. A server that can't be reached, or answers with an error, may well
 * be: only a refused key or certificate speaks against it.
 */
export const isServerTrusted = (address: string) =>
  new Promise<boolean>((resolve) => {
    const request = new XMLHttpRequest(); // unlike fetch, it passes on what the network layer says
    request.onload = () => resolve(true);
    request.ontimeout = () => resolve(true);
    request.onerror = () => resolve(!untrusted.test(request.responseText));
    request.timeout = timeLimit;
    request.open('GET', address);
    request.send();
  });
