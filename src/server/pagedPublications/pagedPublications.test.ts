/*
 * Runs pagers and pools against one application that is opened and signed in once before the tests
 * and closed after them. Each test makes its own pager or pool, but they share the server's posts,
 * and a post that a test leaves behind is there for the next. The exact counts of the first test
 * therefore need it to run before posts are added.
 */
import { openApplication } from '~/testing/openApplication';
import { Meteor } from '../meteor';
import { Pager } from './Pager';
import { PagerPool } from './PagerPool';
import type { PagerParameters } from './types';

let application: Awaited<ReturnType<typeof openApplication>>;
let informations: PagerParameters;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
  // The building is known only once the user is signed in, so tests can read this in their bodies,
  // not while they are being declared.
  informations = { subscription: 'information-feed', pageSize: 9, condoId: Meteor.user.condos?.[0] };
});
afterAll(() => application.close());

const titleOf = ({ itemId }: { itemId: string }) => Meteor.rawCollection('ActuPosts')[itemId]?.title;
const write = (title: string) =>
  Meteor.call<string>('module-actu-create-post', { title, description: '', condoId: informations.condoId });
const until = async (isTrue: () => unknown) => {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 10));
};

test('a list grows page by page, in the order of the server, until nothing more comes', async () => {
  const pager = new Pager(informations);
  const counts: number[] = [];
  // Pages of 9 from 24 entries give 9, 18, then 24, as the third page is short. The fourth load
  // finds no more than was shown, which marks the list as complete, so 24 comes twice.
  while (!pager.isComplete()) counts.push(await pager.loadNextPage());
  expect(counts).toEqual([9, 18, 24, 24]);
  const dates = pager.getIndexes().map(({ date }) => Number(date));
  expect(dates).toEqual([...dates].sort((a, b) => b - a));
  expect(pager.getIndexes().every(titleOf)).toBe(true);
  await pager.stop();
  expect(Meteor.rawCollection(pager.collection)).toEqual({});
});

test('what comes and goes is announced, the latest first, and a removed item is marked where it was', async () => {
  const pager = new Pager(informations);
  await pager.loadNextPage();
  const first = pager.getIndexes()[0];
  const [kept, brief] = [await write('Stays'), await write('Goes at once')];
  for (const id of [brief, first?.itemId]) await Meteor.call('module-actu-post-delete', id);
  // Two posts written and two deleted make four entries, which come by subscription and not with
  // the answers of the calls.
  await until(() => pager.getNewItemIndexes().length === 4);
  const news = pager.getNewItemIndexes().map(({ itemId, removed = false }) => [itemId, removed]);
  // Reversed, the two removals lead. The brief post's earlier arrival is then outdated by its
  // removal and marked too, while the kept one has no later word.
  expect(news).toEqual([
    [first?.itemId, true],
    [brief, true],
    [brief, true],
    [kept, false],
  ]);
  expect(pager.getIndexes()[0]).toMatchObject({ itemId: first?.itemId, removed: true });
  expect(pager.getIndexes()).toHaveLength(9);
  await pager.stop();
});

test('a list that had ended also shows what came while the connection was away', async () => {
  const pager = new Pager({ ...informations, filterCriteria: { searchText: 'aquarium' } });
  // Nothing matches, so no page counts as shown and the slice would stay empty (0 times 9). What
  // comes later is visible only because a complete list gives all its entries.
  expect([await pager.loadNextPage(), pager.isComplete()]).toEqual([0, true]);
  const fish = await write('An aquarium');
  Meteor.reconnect();
  await until(() => pager.getNewItemIndexes().length === 0 && pager.getIndexes().length > 0);
  expect(pager.getIndexes().map(({ itemId }) => itemId)).toEqual([fish]);
  await pager.stop();
});

test('one page is loaded at a time', async () => {
  const pager = new Pager(informations);
  const first = pager.loadNextPage();
  await expect(pager.loadNextPage()).rejects.toThrow('page load in process');
  expect(await first).toBe(9);
  expect(await pager.loadNextPage()).toBe(18);
  await pager.stop();
});

test('a refused request is no end', async () => {
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  const pager = new Pager({ ...informations, condoId: 'elsewhere' });
  expect(await pager.loadNextPage()).toBe(0);
  // The failure keeps the list from counting as complete, though nothing more came than was shown.
  expect([pager.isComplete(), pager.hasFailed()]).toEqual([false, true]);
  await pager.stop();
  silent.mockRestore();
});

test('no building is asked for as such, and its list lies in the one document that comes', async () => {
  const end = { wait: async () => undefined, stop() {} };
  const subscribe = jest.spyOn(Meteor, 'subscribe').mockReturnValue(end as never);
  const documents = jest.spyOn(Meteor, 'rawCollection').mockReturnValue({ mine: { _id: 'mine', 0: { itemId: 'a' } } });
  // A null building stays null, while one left out becomes "all". With null the document is found
  // by position, not by name.
  const pager = new Pager({ subscription: 'feed', pageSize: 5, condoId: null, filterCriteria: 'roof' });
  expect(await pager.loadNextPage()).toBe(1);
  const request = { condoId: null, pageNumber: 0, filterCriteria: 'roof', id: pager.pagerId };
  expect(subscribe).toHaveBeenCalledWith('feed', request);
  expect(new Pager({ subscription: 'feed', pageSize: 5 }).queryParam).toBe('all');
  subscribe.mockRestore();
  documents.mockRestore();
});

describe('the pool', () => {
  const search = (searchText: string) => ({ ...informations, filterCriteria: { searchText } });

  test('lends one pager to all who ask for the same, also to those who come back', async () => {
    const pool = new PagerPool(2);
    const first = pool.getPager(search('lost'));
    expect(pool.getPager(search('lost')).pager).toBe(first.pager);
    expect(pool.getPager(search('roof')).pager).not.toBe(first.pager);
    expect(await first.pager.loadNextPage()).toBeGreaterThan(0);
    await first.release();
    expect(pool.getPager(search('lost')).pager.getIndexes()).not.toHaveLength(0);
  });

  test('never takes away a pager in use; of the others the one that was used least goes first', async () => {
    const pool = new PagerPool(3);
    const lend = (text: string) => pool.getPager(search(text));
    const held = lend('held');
    const [often, rare] = [lend('often'), lend('rare')];
    await rare.release();
    await often.release();
    await lend('often').release();
    // The fourth pager exceeds the size by one. Both unheld ones were lent just now, but two uses
    // add 60 seconds to the rank and one use 30, so "rare" is dropped.
    lend('new');
    expect([lend('held').pager, lend('often').pager]).toEqual([held.pager, often.pager]);
    expect(lend('rare').pager).not.toBe(rare.pager);
  });

  test('a pager given back by force, or after a reset, leaves its successor alone', async () => {
    const pool = new PagerPool(2);
    const former = pool.getPager(search('lost'));
    pool.reset();
    const successor = pool.getPager(search('lost'));
    // The pool no longer holds the former pager, so its release stops that one; the successor has
    // the same key but is another object.
    await former.release();
    expect(pool.getPager(search('lost')).pager).toBe(successor.pager);
    await successor.release(true);
    expect(pool.getPager(search('lost')).pager).not.toBe(successor.pager);
  });
});
