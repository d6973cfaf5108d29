import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { deviceRemovals } from './deviceRemovals';

const removed: string[] = [];
const server = createServer((request, response) => {
  removed.push(String(request.url));
  response.writeHead(204).end();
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
  expect(removed).toEqual(['/device']);
});
