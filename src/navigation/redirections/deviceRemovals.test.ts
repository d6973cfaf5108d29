import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { deviceStorage } from '~/platform/storage';
import { deviceRemovals } from './deviceRemovals';

const removed: string[] = [];
let status = 204;
const server = createServer((request, response) => {
  removed.push(`${request.url} ${status}`);
  response.writeHead(status).end();
});

const listen = async (port = 0) => {
  await once(server.listen(port, '127.0.0.1'), 'listening');
  return (server.address() as AddressInfo).port;
};
const stop = async () => {
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
};

test('a removal waits for the network, unless the next user is registered on that server', async () => {
  const port = await listen();
  const [first, second] = [`http://127.0.0.1:${port}`, `http://localhost:${port}`];
  await stop();
  await deviceRemovals.request([`${first}/device`, `${second}/device`]);
  await deviceRemovals.cancel(second);
  await listen(port);
  await deviceRemovals.sendAgain();
  await deviceRemovals.sendAgain();
  await stop();
  expect(removed).toEqual(['/device 204']);
});

test('a server that is at fault is asked again by itself, but not for ever, and one that refuses is not', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  removed.length = 0;
  const address = `http://127.0.0.1:${await listen()}/device`;
  status = 503;
  await deviceRemovals.request([address]);
  status = 404;
  await new Promise((resolve) => server.once('request', resolve));
  await deviceRemovals.sendAgain();
  expect(removed).toEqual(['/device 503', '/device 404']);

  status = 503;
  await deviceRemovals.request([address]);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  await deviceRemovals.sendAgain();
  await deviceRemovals.sendAgain();
  await stop();
  expect(removed.slice(2)).toEqual(['/device 503', '/device 503']);
});

test('a device that can keep nothing is removed all the same, and the next user’s is not', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  removed.length = 0;
  const port = await listen();
  const [first, second] = [`http://127.0.0.1:${port}`, `http://localhost:${port}`];
  status = 503;
  await deviceRemovals.request([`${second}/next`]);
  jest.spyOn(deviceStorage, 'setItem').mockRejectedValue(new Error('full'));
  await deviceRemovals.cancel(second);
  await deviceRemovals.request([`${first}/device`]);
  status = 204;
  await deviceRemovals.sendAgain();
  await deviceRemovals.sendAgain();
  await stop();
  expect(removed).toEqual(['/next 503', '/device 503', '/device 204']);
});
