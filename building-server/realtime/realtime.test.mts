import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, afterEach, before, test } from 'node:test';
import Client from 'simpleddp';
import { WebSocket } from 'ws';
import { digest } from '../building/accounts.mts';
import { userRoles } from '../building/roles.mts';
import { openLocalBuilding } from '../localBuilding.mts';

interface Login {
  id: string;
  token: string;
  tokenExpires: Date;
}
interface Held {
  id: string;
  [field: string]: unknown;
}

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
const devices: Client[] = [];
before(async () => {
  local = await openLocalBuilding();
});
afterEach(() => Promise.all(devices.splice(0).map((device) => device.disconnect())));
after(() => local.close());

const connect = async (port = local.port) => {
  const device = new Client({ endpoint: `ws://mobile.localhost:${port}/websocket`, SocketConstructor: WebSocket });
  devices.push(device);
  await device.connect();
  return device;
};
const login = (device: Client, request: object) => device.call('login', request) as Promise<Login>;
const signIn = (device: Client, email: string, password = 'building') =>
  login(device, { user: { email }, password: { digest: digest(password), algorithm: 'sha-256' } });
const held = (device: Client, collection: string) => device.collection(collection).fetch({}) as Held[];

test('an independent client signs in and holds its buildings, with the rights in each', async () => {
  const device = await connect();
  const { id, tokenExpires } = await signIn(device, 'traveller@brightlane.test');
  assert.ok(tokenExpires > new Date());
  const [user] = held(device, 'users');
  assert.equal(user?.id, id);
  assert.ok(user?.createdAt instanceof Date);

  await device.subscribe('default').ready();
  const buildings = held(device, 'condos');
  assert.deepEqual(
    buildings.map(({ name }) => name),
    ['Brightlane House', 'Canal Yard', 'Quai Lumière'],
  );
  const first = buildings[0]?.id;
  const rights = held(device, 'sessionRoles').find((document) => document.id === first);
  assert.equal(rights?.[`${first}.incident.see`], true);
  assert.equal(rights?.[`${first}.incident.valid`], undefined);
});

test('a right taken away is gone on the device at once, and the rest stays', async () => {
  const device = await connect();
  const { id } = await signIn(device, 'occupant@brightlane.test');
  await device.subscribe('default').ready();
  const rights = () => Object.keys(held(device, 'sessionRoles')[0] ?? {}).length;
  assert.ok(rights() > 50);

  const changed = new Promise((resolve) => device.collection('sessionRoles').onChange(resolve));
  local.building.update(userRoles, id, { roles: {} });
  await changed;
  assert.equal(rights(), 1, 'only the id is left');
  assert.equal(held(device, 'condos').length, 1);
});

test('another device of the user is told what the first one changes', async () => {
  const [first, second] = [await connect(), await connect()];
  await signIn(first, 'manager@brightlane.test');
  await signIn(second, 'manager@brightlane.test');
  const changed = new Promise((resolve) => second.collection('users').onChange(resolve));
  await first.call('updateLastKnownCondo', null);
  await changed;
  assert.equal(held(second, 'users')[0]?.lastCondoId, null);
});

test('a token is good after a restart of the building, until it is signed out', async () => {
  const device = await connect();
  const { token } = await signIn(device, 'occupant@brightlane.test');

  const restarted = await openLocalBuilding();
  const sameDevice = await connect(restarted.port);
  const resumed = await login(sameDevice, { resume: token });
  assert.equal(resumed.token, token);

  await sameDevice.call('logout');
  assert.deepEqual(held(sameDevice, 'users'), []);
  await assert.rejects(login(sameDevice, { resume: token }), { error: 403 });
  await assert.rejects(sameDevice.call('me'), { error: 403 });
  await sameDevice.disconnect();
  await restarted.close();
});

test('refusals carry the reasons that the application compares', async () => {
  const device = await connect();
  await assert.rejects(signIn(device, 'occupant@brightlane.test', 'wrong'), { reason: 'Incorrect password' });
  await assert.rejects(signIn(device, 'nobody@brightlane.test'), { reason: 'User not found' });
  await assert.rejects(login(device, { password: 'building' }), { error: 400 });
  await assert.rejects(device.call('no such method'), { error: 404, reason: "Method 'no such method' not found" });
});

test('bad messages are refused without closing the connection, and a heartbeat waits for nothing', async () => {
  const socket = new WebSocket(`ws://mobile.localhost:${local.port}/websocket`);
  const answers: Record<string, unknown>[] = [];
  socket.on('message', (data) => answers.push(JSON.parse(data.toString())));
  await once(socket, 'open');
  const messages = [
    'no JSON',
    'null',
    '{"msg":"sub","id":"1","name":"default"}',
    '{"msg":"connect","version":"2","support":["2"]}',
    '{"msg":"connect","version":"1","support":["1"]}',
    '{"msg":"sub","id":"2","name":"no such publication","params":[]}',
    '{"msg":"method","id":"3"}',
    '{"msg":"ping","id":"4"}',
  ];
  for (const message of messages) socket.send(message);
  while (answers.length < messages.length) await once(socket, 'message');
  socket.close();
  assert.deepEqual(
    answers.map(({ msg, id }) => (id ? `${msg} ${id}` : msg)),
    ['error', 'error', 'error', 'failed', 'connected', 'pong 4', 'nosub 2', 'error'],
  );
});
