/*
 * Drives `GqlList` through paging, cache updates, local edits, failures and refetching, against
 * one application with a signed-in occupant. The tests share its Apollo client, so what one of
 * them loads or posts may be in the cache for the next. Each test opens lists of its own and
 * destroys them at the end.
 */
import { AddLikeDocument, CreateKesuPostDocument, GetKesuListDocument } from '~/graphql';
import { openApplication } from '~/testing/openApplication';
import { Meteor } from '../meteor';
import { GqlList } from './GqlList';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('occupant@brightlane.test');
});
afterAll(() => application.close());

const open = (pageSize: number, condoId = Meteor.user.condos?.[0]) => {
  const list = new GqlList(application.ApolloClient.Client, GetKesuListDocument, { condoId, pageSize });
  return { list, ids: () => list.state.items.map(({ _id }) => _id) };
};
/**
 * Looks every 10 ms and has no limit of its own: a condition that never comes true ends in the
 * test's timeout.
 */
const until = async (isTrue: () => unknown) => {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 10));
};

test('pages follow one another, the pinned item once and first', async () => {
  const { list, ids } = open(12);
  const counts: number[] = [];
  while (list.state.hasMore) {
    // Two calls at the same moment must not load a page twice or skip one; the count of unique ids
    // below would give that away.
    const [added] = await Promise.all([list.loadNextPage(), list.loadNextPage()]);
    counts.push(added.length);
  }
  expect(counts.length).toBeGreaterThan(2);
  // The pinned item isn't among the returned ones: the first page of 12 adds 11, and the total is
  // 1 plus the sum of the counts.
  expect(counts.slice(0, 2)).toEqual([11, 12]);
  expect(new Set(ids()).size).toBe(1 + counts.reduce((sum, count) => sum + count));
  // The last pinned item being at index 0 means that there is one at the top and none further
  // down.
  expect(list.state.items.findLastIndex(({ pin }) => pin)).toBe(0);
  expect(await list.loadNextPage()).toEqual([]);
  list.destroy();
});

test('an item of any page is replaced in place when the cache learns of it', async () => {
  const { list } = open(12);
  while (list.state.hasMore) await list.loadNextPage();
  // Place 0 is the pinned item; 14 lies beyond the first 12 rows, so an item of a later page is
  // covered too.
  for (const place of [0, 14]) {
    const { _id: postId, key } = list.state.items[place] ?? {};
    const variables = { module: 'kesu', postId: `${postId}`, type: 'love', value: true } as const;
    await application.ApolloClient.Client.mutate({ mutation: AddLikeDocument, variables });
    await until(() => list.state.items[place]?.like?.userOption === 'love');
    // The like changes the content of the row, but its id and `key` have to stay the same.
    expect(list.state.items[place]).toMatchObject({ _id: postId, key });
  }
  expect(list.state.items[0]?.pin).toBe(true);
  list.destroy();
});

test('so is one that the user has just added', async () => {
  const { list } = open(2);
  await list.loadNextPage();
  const variables = { condoList: Meteor.user.condos ?? [], post: { message: 'Fresh paint' } };
  const { Client } = application.ApolloClient;
  const { data } = await Client.mutate({ mutation: CreateKesuPostDocument, variables });
  const [added] = data?.createKesuPost ?? [];
  if (added) list.prepend([added]);
  const like = { module: 'kesu', postId: `${added?._id}`, type: 'love', value: true } as const;
  await Client.mutate({ mutation: AddLikeDocument, variables: like });
  await until(() => list.state.items[0]?.like?.userOption === 'love');
  // The cache's version has to replace the row that was prepended by hand, not appear beside it.
  expect(list.state.items.map(({ _id }) => _id).filter((id) => id === added?._id)).toHaveLength(1);
  list.destroy();
});

test('a refused page is no empty one, and can be asked for again', async () => {
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  const { list } = open(2, 'elsewhere');
  await list.loadNextPage();
  // `hasMore` stays true after a failure, which leaves the way open for another attempt.
  expect(list.state).toMatchObject({ hasFailed: true, hasMore: true, empty: false, status: 'ready' });
  const failed = list.state;
  await list.loadNextPage();
  // Compared by identity: the second attempt must have put a new state object in place, even if it
  // fails again in the same way.
  expect(list.state).not.toBe(failed);
  list.destroy();
  silent.mockRestore();
});

test('a server that answers null has no items, and nothing to try again', async () => {
  const answer = async () => Response.json({ data: { list: null } });
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const { list } = open(2, 'without posts');
  await list.loadNextPage();
  expect(list.state).toMatchObject({ hasFailed: false, empty: true, status: 'ready' });
  list.destroy();
  fetch.mockRestore();
});

test('changes of the screens stand until the list begins again', async () => {
  const { list, ids } = open(100);
  await list.loadNextPage();
  const [pinned, second, ...others] = ids();
  const first = list.state.items[0];
  list.remove(`${second}`);
  // A copy of the pinned item under another id stands in for a new post, so the list holds both.
  if (first) list.prepend([{ ...first, _id: 'new' }]);
  list.update('new', { message: 'Edited' });
  expect(ids()).toEqual(['new', pinned, ...others]);
  expect(list.state.items[0]?.message).toBe('Edited');

  const again = list.refetch();
  // Not awaited yet: the old rows, 'new' and the pinned one plus the others, stay visible while
  // the list is read again. Afterwards the removed item is back and 'new' is gone.
  expect(ids()).toHaveLength(others.length + 2);
  await again;
  expect(ids()).toEqual([pinned, second, ...others]);
  // `ids()` gives an array of its own, so removing items during the loop skips none.
  for (const id of ids()) list.remove(id);
  expect(list.state.empty).toBe(true);
  list.destroy();
});

test('a list that is opened again shows what the cache has of it until the server has answered', async () => {
  const first = open(2);
  await first.list.loadNextPage();
  const known = first.ids();
  const { list, ids } = open(2);
  // Left unawaited, to see the state between the cached rows and the server's answer: rows are
  // there, yet the status is still 'loading'.
  const loading = list.loadNextPage();
  await until(() => ids().length > 0);
  expect(list.state).toMatchObject({ status: 'loading', hasMore: true });
  expect(ids()).toEqual(known);
  await list.loadNextPage(); // the end of the known rows was reached
  await loading;
  expect(ids().slice(0, known.length)).toEqual(known);
  // The page asked for during loading must not get lost: the list has to grow beyond the known
  // rows.
  await until(() => ids().length > known.length);
  first.list.destroy();
  list.destroy();
});

test('a list that is read again is as long as before', async () => {
  const { list, ids } = open(12);
  while (list.state.hasMore) await list.loadNextPage();
  const before = ids();
  await list.refetch();
  // All pages were loaded before, so a refetch that brought back just the first 12 rows would fail
  // here.
  expect(ids()).toEqual(before);
  list.destroy();
});

test('whoever waits for a list goes on when it is given up', async () => {
  const { list } = open(2);
  const reading = list.refetch();
  list.destroy();
  // Destroying the list settles the pending promise with no items, so that the caller neither
  // hangs nor has an error to handle.
  expect(await reading).toEqual([]);
});
