import { AddLikeDocument, GetKesuListDocument } from '~/graphql';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { openApplication } from '../graphql/testing/application';
import { Meteor } from '../meteor';
import { GqlList } from './GqlList';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication(await startBuilding());
  await application.signIn('occupant@brightlane.test');
});
afterAll(() => application.close());

const open = (pageSize: number, condoId = Meteor.user.condos?.[0]) => {
  const list = new GqlList(application.ApolloClient.Client, GetKesuListDocument, { condoId, pageSize });
  return { list, ids: () => list.state.items.map(({ _id }) => _id) };
};
const until = async (isTrue: () => unknown) => {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 10));
};

test('pages follow one another, the pinned item once and first', async () => {
  const { list, ids } = open(2);
  const counts: number[] = [];
  while (list.state.hasMore) {
    const [added] = await Promise.all([list.loadNextPage(), list.loadNextPage()]);
    counts.push(added.length);
  }
  expect(counts).toEqual([1, 2, 1]);
  expect(new Set(ids()).size).toBe(5);
  expect(list.state.items.map(({ pin }) => Boolean(pin))).toEqual([true, false, false, false, false]);
  expect(await list.loadNextPage()).toEqual([]);
  list.destroy();
});

test('an item of any page is replaced in place when the cache learns of it', async () => {
  const { list } = open(2);
  while (list.state.hasMore) await list.loadNextPage();
  for (const place of [0, 4]) {
    const { _id: postId, key } = list.state.items[place] ?? {};
    const variables = { module: 'kesu', postId: `${postId}`, type: 'love', value: true } as const;
    await application.ApolloClient.Client.mutate({ mutation: AddLikeDocument, variables });
    await until(() => list.state.items[place]?.like?.userOption === 'love');
    expect(list.state.items[place]).toMatchObject({ _id: postId, key });
  }
  expect(list.state.items[0]?.pin).toBe(true);
  list.destroy();
});
