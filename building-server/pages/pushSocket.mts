import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { listen } from '../building/pushService.mts';

/** A browser that listens names its subscription behind this. */
export const pushPath = '/push/';

const server = new WebSocketServer({ noServer: true });

export const connectToPushService = (request: IncomingMessage, socket: Duplex, head: Buffer) =>
  server.handleUpgrade(request, socket, head, (browser) => {
    const stop = listen(request.url?.slice(pushPath.length) ?? '', (message) => browser.send(JSON.stringify(message)));
    // A broken frame; the socket closes itself.
    browser.on('error', () => undefined);
    browser.on('close', stop);
  });
