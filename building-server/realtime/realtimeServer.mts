/*
 * Gives each websocket a device of its own, passes messages between the two and closes the device
 * with its socket. The function returned takes over upgrade requests from an HTTP server that the
 * caller runs.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { Building } from '../building/building.mts';
import { Device } from './device.mts';
import { readMessage, writeMessage } from './ejson.mts';

const heartbeat = 15_000;

/** DDP, version 1, over websockets. */
export const openRealtime = (building: Building) => {
  const server = new WebSocketServer({ noServer: true });
  server.on('connection', (socket) => {
    const device = new Device(building, (message) => socket.send(writeMessage(message)));
    let isAlive = true;
    const beat = setInterval(() => {
      // Silence after a ping ends the connection at the next beat: pinged at 15 seconds, cut at
      // 30.
      if (!isAlive) return socket.terminate();
      isAlive = false;
      socket.send(writeMessage({ msg: 'ping' }));
    }, heartbeat);
    socket.on('message', (data) => {
      // Any message counts as a sign of life, even one that cannot be read.
      isAlive = true;
      try {
        device.receive(readMessage(data.toString()) as Record<string, unknown>);
      } catch {
        socket.send(writeMessage({ msg: 'error', reason: 'Bad request' }));
      }
    });
    // A broken frame; the socket closes itself.
    socket.on('error', () => undefined);
    socket.on('close', () => {
      clearInterval(beat);
      device.close();
    });
  });
  // With noServer the connection event has to be emitted by hand.
  return (request: IncomingMessage, socket: Duplex, head: Buffer) =>
    server.handleUpgrade(request, socket, head, (client) => server.emit('connection', client, request));
};
