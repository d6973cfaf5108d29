/*
 * Runs the client against a scripted server and checks what its collections show while documents
 * are published, changed and removed, and across reconnection and logout. A test sends messages,
 * waits until the effect of the last one shows, and then compares. Many checks are about object
 * identity and the number of notifications, because watchers are woken by new objects.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { firstValueFrom } from 'rxjs';
import { getNewStore } from '~/core/state';
import { getMeteor } from '.';
import { openScriptedServer } from './testing/scriptedServer';
import { until } from './testing/until';
import type { MeteorClient } from './types';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
let client: MeteorClient;
let store: ReturnType<typeof getNewStore>;

beforeEach(async () => {
  server = await openScriptedServer();
  client = getMeteor();
  store = getNewStore();
  await client.connect(server.url, {}, store);
});
afterEach(async () => {
  await client.disconnect();
  server.close();
});

const added = (id: string, fields: object, collection = 'incidents') => ({ msg: 'added', collection, id, fields });
const incidents = () => client.rawCollection('incidents');

test('documents come, change and go', async () => {
  server.send(added('a', { title: 'Lift', urgent: true }), added('b', { title: 'Door' }));
  // Messages are applied in the order sent, so once b is there, a is too.
  await until(() => incidents().b);
  expect(incidents()).toEqual({ a: { _id: 'a', title: 'Lift', urgent: true }, b: { _id: 'b', title: 'Door' } });
  expect(client.rawCollection('nothing')).toEqual({});

  // The change merges the new title into the held document, and the cleared field must vanish as a
  // key.
  server.send(
    { msg: 'changed', collection: 'incidents', id: 'a', fields: { title: 'Lift 2' }, cleared: ['urgent'] },
    { msg: 'removed', collection: 'incidents', id: 'b' },
  );
  await until(() => !incidents().b);
  expect(incidents()).toEqual({ a: { _id: 'a', title: 'Lift 2' } });
});

test('null members are missing at any depth, except where null is an answer', async () => {
  // Whether a null survives depends on the field: zone, by and size lose it, room and comment keep
  // it. A null entry stays in votes but drops out of attachments.
  server.send(
    added('a', {
      title: 'Lift',
      info: { zone: null, room: null, type: 'stuck' },
      votes: [null, { comment: null, value: 3, by: null }],
      attachments: [null, { name: 'photo', size: null }],
      createdAt: { $date: 5 },
    }),
    added('u', { profile: null, lastCondoId: null, condos: null }, 'users'),
  );
  await until(() => client.rawCollection('users').u);
  // The strict comparison matters: toEqual would also accept a key that is present with the value
  // undefined.
  expect(incidents().a).toStrictEqual({
    _id: 'a',
    title: 'Lift',
    info: { room: null, type: 'stuck' },
    votes: [null, { comment: null, value: 3 }],
    attachments: [{ name: 'photo' }],
    createdAt: new Date(5),
  });
  expect(client.rawCollection('users').u).toStrictEqual({ _id: 'u', profile: null, lastCondoId: null });

  // A field that turns null later is removed like a cleared one, and state, which the document
  // never had, must not appear.
  server.send({ msg: 'changed', collection: 'incidents', id: 'a', fields: { title: null, votes: null, state: null } });
  await until(() => !('title' in (incidents().a ?? {})));
  expect(Object.keys(incidents().a ?? {})).toEqual(['_id', 'info', 'attachments', 'createdAt']);
});

test('one document is the only one there is, and none as long as its id is missing', async () => {
  server.send(added('a', { title: 'Lift' }));
  await until(() => incidents().a);
  const collection = client.collection('incidents');
  // Passing undefined differs from passing nothing: findOne() gives a, but an id that isn't known
  // yet must not match some arbitrary document.
  const ofNobody: string | undefined = undefined;
  expect([collection.findOne()?._id, collection.findOne(ofNobody)]).toEqual(['a', undefined]);
  expect(await firstValueFrom(collection.watchOne(ofNobody))).toBeUndefined();
});

test('a publication of thousands changes the store a few times only', async () => {
  const listener = jest.fn();
  store.subscribe(listener);
  // Messages that arrive together are applied to one draft and dispatched once. With a dispatch
  // for each document the listener would run 5000 times.
  server.send(...Array.from({ length: 5000 }, (_, index) => added(`incident ${index}`, { index })));
  await until(() => Object.keys(incidents()).length === 5000);
  expect(listener.mock.calls.length).toBeLessThan(10);
});

test('queries sort, and wake only those whose documents change', async () => {
  // The document c has no isOpen, so it lies outside the query below and can change without
  // concerning it.
  server.send(added('a', { rank: 2, isOpen: true }), added('b', { rank: 1, isOpen: true }), added('c', { rank: 0 }));
  await until(() => incidents().c);
  const find = () => client.collection('incidents').find({ isOpen: true }, { sort: { rank: 1 } });
  const lists: unknown[] = [];
  const ones: unknown[] = [];
  find()
    .watch()
    .subscribe((list) => lists.push(list));
  client
    .collection('incidents')
    .watchOne('b')
    .subscribe((one) => ones.push(one));
  // Watching gives the current list at once, here by rank: b with 1, then a with 2.
  expect(lists).toEqual([[incidents().b, incidents().a]]);

  // Neither message concerns a watcher: c is outside the query and isn't b, and d belongs to
  // another collection.
  server.send({ msg: 'changed', collection: 'incidents', id: 'c', fields: { rank: 9 } }, added('d', {}, 'users'));
  await until(() => JSON.stringify(incidents().c).includes('"rank":9'));
  expect([lists.length, ones.length]).toEqual([1, 1]);
  // Must be the very same list, not an equal copy, although the collection has changed since.
  expect(find().fetch()).toBe(lists[0]);

  // Rank 0 puts a before b, so the list is new, while the watcher of b stays quiet.
  server.send({ msg: 'changed', collection: 'incidents', id: 'a', fields: { rank: 0 } });
  await until(() => lists.length === 2);
  expect(lists[1]).toEqual([incidents().a, incidents().b]);
  expect(ones).toHaveLength(1);
});

test('a change tells which documents it concerns', async () => {
  const changes: unknown[] = [];
  client.watchCollection('incidents').subscribe((change) => changes.push(change));
  server.send(added('a', {}), added('b', {}));
  await until(() => changes.length);
  // Two documents sent together are announced as one change that names both ids.
  expect(changes).toEqual([{ type: 'changed', collection: [{ id: 'a' }, { id: 'b' }] }]);
});

describe('over a new connection of the same login', () => {
  // Sets what the server publishes from now on: a login sends the user's document and a token,
  // other methods get an empty result, and a subscription gets the given messages followed by
  // ready.
  const publish = (...messages: object[]) => {
    server.script.answer = ({ msg, id, method }, send) => {
      if (method === 'login') {
        // The token must still be valid after the connection breaks, or the client would have
        // nothing to resume with.
        const tokenExpires = { $date: Date.now() + 60_000 };
        // A profile together with pending makes the user complete, which loginWithPassword waits
        // for.
        send(added('u', { profile: {}, pending: true }, 'users'));
        send({ msg: 'result', id, result: { id: 'u', token: 'token', tokenExpires } });
      } else if (msg === 'method') send({ msg: 'result', id });
      else if (msg === 'sub') send(...messages, { msg: 'ready', subs: [id] });
    };
  };

  test('what is still published stays the same, and what is gone disappears once all is there', async () => {
    publish(added('a', { title: 'Lift' }), added('b', { title: 'Door' }), added('c', { title: 'Roof', urgent: true }));
    await client.loginWithPassword('me', 'password', true);
    const subscription = client.subscribe('incidents');
    await subscription.wait();
    const { a } = incidents();
    const seen: string[][] = [];
    client.watchRawCollection('incidents').subscribe((documents) => seen.push(Object.keys(documents)));

    // Against the first publication, a is unchanged, b is missing, c has lost urgent and d is new.
    publish(added('a', { title: 'Lift' }), added('c', { title: 'Roof' }), added('d', { title: 'Bell' }));
    server.devices[0]?.terminate();
    // The arrival of d isn't enough: b stays until everything is published again.
    await until(() => incidents().d && !incidents().b);
    expect(incidents().a).toBe(a);
    // The held c has three fields with its id and the new one has two, and that difference in
    // count gets it replaced.
    expect(incidents().c).toEqual({ _id: 'c', title: 'Roof' });
    expect(subscription.ready()).toBe(true);
    // Emptying the collection on reconnection would show up here as a list without a or c.
    expect(seen.every((ids) => ids.includes('a') && ids.includes('c'))).toBe(true);
    expect(client.user.pending).toBe(true);
  });

  test('who reads what the server has now never gets what is gone, however late the others publish again', async () => {
    publish(added('a', { title: 'Lift' }));
    await client.loginWithPassword('me', 'password', true);
    await client.subscribe('incidents').wait();
    publish();
    // Taken before the script is replaced, so that the wrapper can pass messages on without
    // calling itself.
    const { answer } = server.script;
    const late: (() => void)[] = [];
    server.script.answer = (message, send) => {
      if (message.name === 'incidents') late.push(() => answer(message, send));
      else answer(message, send);
    };
    server.devices[0]?.terminate();
    await until(() => late.length);
    // Starts while the store still holds a from the former connection, because the answer for
    // incidents is being held back.
    const reading = client.readPublication('incident', ['a'], () => incidents().a);
    // Leaves time for a premature read to finish, which would wrongly give the old a.
    await sleep(20);
    late[0]?.();
    expect(await reading).toBeUndefined();
  });

  test('nothing of a login that ended is left', async () => {
    publish(added('a', {}));
    await client.loginWithPassword('me', 'password', true);
    const subscription = client.subscribe('incidents');
    await subscription.wait();
    // From here on the script answers nothing, so no document is published again after the logout.
    server.script.answer = () => undefined;
    await client.logout();
    await sleep(20);
    expect(incidents()).toEqual({});
    expect(client.user).toEqual({});
    expect(subscription.ready()).toBe(false);
  });
});
