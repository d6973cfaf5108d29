import { getNewStore } from '~/core/state';
import { getMeteor } from '.';
import { openScriptedServer } from './testing/scriptedServer';
import { until } from './testing/until';
import type { MeteorClient } from './types';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
let client: MeteorClient;

beforeEach(async () => {
  server = await openScriptedServer(({ msg, id, name }, send) => {
    if (name === 'secret') send({ msg: 'nosub', id, error: { error: 403, reason: 'Not yours' } });
    else if (msg === 'sub') send({ msg: 'ready', subs: [id] });
  });
  client = getMeteor();
  await client.connect(server.url, {}, getNewStore());
});
afterEach(async () => {
  jest.useRealTimers();
  await client.disconnect();
  server.close();
});

const sent = () => server.received.map(({ msg }) => msg);

test('one subscription serves all who ask, and rests a while after the last', async () => {
  const first = client.subscribe('feed', 1, undefined);
  expect(client.subscribe('feed', 1, null)).toBe(first);
  expect(client.subscribe('feed', '1', null)).not.toBe(first);
  await first.wait();
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  expect([first.release(), first.release()]).toEqual([false, true]);

  jest.advanceTimersByTime(29_000);
  expect(client.subscribe('feed', 1, null)).toBe(first);
  jest.advanceTimersByTime(29_000);
  expect(first.ready()).toBe(true);

  first.release();
  jest.advanceTimersByTime(30_000);
  expect(first.ready()).toBe(false);
  await until(() => sent().includes('unsub'));
  expect(client.subscribe('feed', 1, null)).not.toBe(first);
});

test('what runs already is published anew for who wants to know how it stands now', async () => {
  await client.subscribe('feed').wait();
  const title = () => client.collection('signs').findOne('a')?.title;
  const reading = client.readPublication('feed', [], title);
  server.send({ msg: 'added', collection: 'signs', id: 'a', fields: { title: 'Lift' } });
  expect(await reading).toBe('Lift');
  await expect(client.readPublication('secret', [], title)).rejects.toMatchObject({ reason: 'Not yours' });
  await until(() => sent().filter((msg) => msg === 'unsub').length === 1);
  expect(client.subscribe('feed').ready()).toBe(true);
});

test('waiting ends with the documents, the refusal or the stop', async () => {
  const refused = client.subscribe('secret');
  await expect(refused.wait()).rejects.toMatchObject({ reason: 'Not yours' });
  expect(client.subscribe('secret')).not.toBe(refused);

  const stopped = client.subscribe('feed');
  stopped.stop();
  await expect(stopped.wait()).rejects.toThrow('Subscription feed is stopped');

  const readiness: boolean[] = [];
  const subscription = client.subscribe('feed');
  subscription.watch().subscribe((isReady) => readiness.push(isReady));
  await subscription.wait();
  expect(readiness).toEqual([false, true]);
});
