import { setTimeout as sleep } from 'node:timers/promises';
import { AppState } from 'react-native';
import { getNewStore } from '~/core/state';
import { getMeteor } from '.';
import { openScriptedServer } from './testing/scriptedServer';
import { until } from './testing/until';
import type { MeteorClient } from './types';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
let client: MeteorClient;

beforeEach(async () => {
  server = await openScriptedServer();
  client = getMeteor();
});
afterEach(async () => {
  jest.useRealTimers();
  await client.disconnect();
  server.close();
});

const connect = () => client.connect(server.url, {}, getNewStore());
const isConnected = () => client.getStatus().connected;

test('before the first connection nothing is lost and nothing works, after the last nothing works either', async () => {
  let status: unknown;
  client.watchStatus().subscribe((latest) => {
    status = latest;
  });
  expect(status).toEqual({ status: 'offline', connected: true, connecting: false });
  await expect(client.call('me')).rejects.toThrow('Meteor not connected');

  await connect();
  expect(status).toEqual({ status: 'connected', connected: true, connecting: false });
  await client.disconnect();
  expect(status).toEqual({ status: 'offline', connected: false, connecting: false });
  expect(client.loaded).toBe(false);
  await expect(client.call('me')).rejects.toThrow('Meteor not connected');
});

test('connecting ends with a failed first attempt, and goes on trying', async () => {
  const { url } = server;
  server.close();
  await client.connect(url, {}, getNewStore());
  expect(client.loaded).toBe(true);
  expect(client.getStatus()).toEqual({ status: 'waiting', connected: false, connecting: true });
  client.retryConnection();
  expect(client.getStatus().status).toBe('connection');
});

test('a server that refuses this version is told, and not asked again', async () => {
  await connect();
  server.send({ msg: 'failed', version: '2' });
  await until(() => client.getStatus().error);
  expect(client.getStatus()).toEqual({
    status: 'offline',
    connected: false,
    connecting: false,
    error: 'update_required',
  });
});

test.each([0, false, null, '', undefined])('a call may answer %p', async (result) => {
  server.script.answer = ({ id }, send) => send({ msg: 'result', id, result });
  await connect();
  await expect(client.call('count')).resolves.toBe(result);
});

test("a refused call gives the server's error record", async () => {
  const error = { error: 403, reason: 'User not found', details: 'x', message: 'User not found [403]' };
  server.script.answer = ({ id }, send) => send({ msg: 'result', id, error });
  await connect();
  await expect(client.call('login')).rejects.toMatchObject(error);
});

test('what JSON lacks travels both ways', async () => {
  const date = new Date(2026, 4, 1);
  const values = [
    date,
    { date },
    new Uint8Array([0, 1, 255]),
    [Number.NaN, -Infinity],
    { $date: 'text' },
    { $date: 1, a: 2 },
  ];
  server.script.answer = ({ id, params }, send) => send({ msg: 'result', id, result: { values: params } });
  await connect();
  await expect(client.call('echo', ...values)).resolves.toEqual({ values });
  expect(server.received[0]?.params).toEqual([
    { $date: date.getTime() },
    { date: { $date: date.getTime() } },
    { $binary: 'AAH/' },
    [{ $InfNaN: 0 }, { $InfNaN: -1 }],
    { $escape: { $date: 'text' } },
    { $date: 1, a: 2 },
  ]);
});

test.each([
  'Service Unavailable',
  'null',
  '{"msg":"ready"}',
  '{"msg":"added","collection":"a","id":"b","fields":null}',
])('the message %s is dropped, and the connection goes on', async (text) => {
  server.script.answer = ({ id }, send) => {
    server.devices[0]?.send(text);
    send({ msg: 'result', id, result: 'done' });
  };
  await connect();
  await expect(client.call('any')).resolves.toBe('done');
});

test('a call that is cut fails, and one made meanwhile is sent over the next connection', async () => {
  await connect();
  const cut = client.call('book');
  await until(() => server.received.length);
  server.devices[0]?.terminate();
  await expect(cut).rejects.toThrow('Disconnected');

  server.script.answer = ({ id }, send) => send({ msg: 'result', id, result: 'done' });
  await expect(client.call('later')).resolves.toBe('done');
  expect(server.received.map(({ method }) => method)).toEqual(['book', 'later']);
});

test('a call made after a long outage asks the server at once', async () => {
  await connect();
  const chance = jest.spyOn(Math, 'random').mockReturnValue(1000); // the next attempt lies minutes away
  server.devices[0]?.terminate();
  await until(() => !isConnected());
  chance.mockRestore();
  server.script.answer = ({ id }, send) => send({ msg: 'result', id, result: 'done' });
  await expect(client.call('save')).resolves.toBe('done');
});

test('no call waits for ever, neither for its answer nor for the connection', async () => {
  await connect();
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  const unanswered = expect(client.call('forgotten')).rejects.toThrow('Disconnected');
  for (let second = 0; second < 60; second++) {
    jest.advanceTimersByTime(1000);
    await sleep(2); // the server answers the heartbeat
  }
  await unanswered;
  expect(server.devices).toHaveLength(1);

  server.close();
  await until(() => !isConnected());
  const unsent = expect(client.call('offline')).rejects.toThrow('Disconnected');
  jest.advanceTimersByTime(10_000);
  await unsent;
});

test('a socket that died while the phone slept is replaced when the application comes back', async () => {
  const onChange = jest.spyOn(AppState, 'addEventListener');
  await connect();
  const [, tell] = onChange.mock.lastCall ?? [];
  server.script.isSilent = true;
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  tell?.('active');
  jest.advanceTimersByTime(2900);
  expect(isConnected()).toBe(true);
  jest.advanceTimersByTime(100);
  expect(isConnected()).toBe(false);

  server.script.isSilent = false;
  jest.advanceTimersByTime(500);
  await until(isConnected);
  // The dead socket closes at last, which is nobody's business any more.
  server.devices[0]?.terminate();
  await new Promise((resolve) => setImmediate(resolve));
  expect(isConnected()).toBe(true);
  expect(server.devices).toHaveLength(2);
});

test('of two openings at once only the last counts', async () => {
  await connect();
  client.reconnect();
  client.reconnect();
  await until(isConnected);
  server.script.answer = ({ id }, send) => send({ msg: 'result', id, result: 'one' });
  await expect(client.call('who')).resolves.toBe('one');
  await until(() => server.devices.filter(({ readyState }) => readyState === 1).length === 1);
});
