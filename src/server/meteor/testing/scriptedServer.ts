import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { type WebSocket as Device, WebSocketServer } from 'ws';

type Message = Record<string, unknown> & { msg: string; id?: string };
type Answer = (message: Message, send: (...messages: object[]) => void) => void;

/** A server that says what a test wants, for what a real one does rarely. It greets, and leaves the rest to `answer`. */
export const openScriptedServer = async (answer: Answer = () => undefined) => {
  const server = new WebSocketServer({ port: 0 });
  await once(server, 'listening');
  const devices: Device[] = [];
  const received: Message[] = [];
  const script = { answer, isSilent: false };

  server.on('connection', (device) => {
    devices.push(device);
    const send = (...messages: object[]) => {
      for (const message of messages) if (!script.isSilent) device.send(JSON.stringify(message));
    };
    device.on('message', (data) => {
      const message: Message = JSON.parse(String(data));
      if (message.msg === 'connect') send({ msg: 'connected', session: String(devices.length) });
      else if (message.msg === 'ping') send({ msg: 'pong' });
      else {
        received.push(message);
        script.answer(message, send);
      }
    });
  });

  return {
    url: `ws://127.0.0.1:${(server.address() as AddressInfo).port}/websocket`,
    /** Every device that ever connected, in order. */
    devices,
    received,
    script,
    send(...messages: object[]) {
      for (const message of messages) devices.at(-1)?.send(JSON.stringify(message));
    },
    close() {
      for (const device of devices) device.terminate();
      server.close();
    },
  };
};
