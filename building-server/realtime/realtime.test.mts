/*
 * Talks to a running building over websockets and checks the protocol as a device meets it:
 * signing in, subscriptions, live changes and refusals. Most tests use the test device, while the
 * last one writes raw messages to a bare socket. One building serves them all, so a change made by
 * one test remains for the next.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { test } from 'node:test';
import { WebSocket } from 'ws';
import { userRoles } from '../building/roles.mts';
import { openForTests } from './testBuilding.mts';

const local = await openForTests();
const { connect } = local;

test('an independent client signs in and holds its buildings, with the rights in each', async () => {
  const device = await connect();
  const { id, tokenExpires } = await device.signIn('traveller@brightlane.test');
  assert.ok(tokenExpires > new Date());
  const [user] = device.held('users');
  assert.equal(user?.id, id);
  // Dates must cross the wire as dates, not as text.
  assert.ok(user?.createdAt instanceof Date);

  await device.subscribe('default');
  const buildings = device.held('condos');
  assert.deepEqual(
    buildings.map(({ name }) => name),
    ['Brightlane House', 'Canal Yard', 'Quai Lumière'],
  );
  const first = buildings[0]?.id;
  const rights = device.held('sessionRoles').find((document) => document.id === first);
  assert.equal(rights?.[`${first}.forum.seeSubject`], true);
  // A right that the user lacks is left out of the document rather than sent as false.
  assert.equal(rights?.[`${first}.forum.deleteSubject`], undefined);
});

test('a right taken away is gone on the device at once, and the rest stays', async () => {
  const device = await connect();
  const { id } = await device.signIn('occupant@brightlane.test');
  await device.subscribe('default');
  const rights = () => Object.keys(device.held('sessionRoles')[0] ?? {}).length;
  // Makes sure that there is something to lose before the roles are emptied.
  assert.ok(rights() > 20);

  const changed = device.nextChange('sessionRoles');
  // Changed in the building itself, with no call from a device, so only the open subscription can
  // bring the news.
  local.building.update(userRoles, id, { roles: {} });
  await changed;
  assert.equal(rights(), 1, 'only the id is left');
  assert.equal(device.held('condos').length, 1);
});

test('another device of the user is told what the first one changes', async () => {
  const [first, second] = [await connect(), await connect()];
  await first.signIn('manager@brightlane.test');
  await second.signIn('manager@brightlane.test');
  const changed = second.nextChange('users');
  await first.call('updateLastKnownCondo', null);
  await changed;
  assert.equal(second.held('users')[0]?.lastCondoId, null);
});

test('a wrong call is refused with an error of its own', async () => {
  const device = await connect();
  // Only the properties named here are compared with the error.
  const refused = { error: 404, reason: "Method 'no such method' not found" };
  await assert.rejects(device.call('no such method'), refused);
  // Nobody has signed in on this device yet, hence 403; after the sign-in a number in place of a
  // building id gives 400.
  await assert.rejects(device.call('me'), { error: 403 });
  await device.signIn('manager@brightlane.test');
  await assert.rejects(device.call('updateLastKnownCondo', 7), { error: 400 });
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
  // Everything is sent at once, without waiting for answers, so that their order can be tested
  // too.
  for (const message of messages) socket.send(message);
  while (answers.length < messages.length) await once(socket, 'message');
  socket.close();
  // The first three fail as unreadable, as no record, and as a subscription before the connection.
  // The ping was sent last, yet its pong overtakes the answers to messages 2 and 3.
  assert.deepEqual(
    answers.map(({ msg, id }) => (id ? `${msg} ${id}` : msg)),
    ['error', 'error', 'error', 'failed', 'connected', 'pong 4', 'nosub 2', 'error'],
  );
});
