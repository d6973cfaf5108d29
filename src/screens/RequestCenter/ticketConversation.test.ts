import { ApolloClient } from '~/server/graphql';
import { getCommentsAndHistory } from './ticketConversation';

interface Query {
  variables: { cursor: string | null; postId?: string };
}

/** Answers the two lists of a ticket, whose entries go from the newest; a number is when one was written. */
const serve = (history: number[], comments: number[], sizes = { history: 20, comments: 8 }) => {
  const asked: string[] = [];
  const query = async ({ variables: { cursor, postId } }: Query) => {
    const [name, entries] = postId ? (['comments', comments] as const) : (['history', history] as const);
    asked.push(name);
    const start = Number(cursor ?? 0);
    const end = start + sizes[name];
    const items = entries.slice(start, end).map((createdAt) => ({ _id: `${name} ${createdAt}`, createdAt }));
    return { data: { list: { page: { items, data: { endCursor: String(end) } } } } };
  };
  jest.spyOn(ApolloClient.Client, 'query').mockImplementation(query as never);
  return asked;
};
const countdown = (from: number, count: number) => Array.from({ length: count }, (_, place) => from - place);
const read = async (id: string, reset?: boolean) =>
  (await getCommentsAndHistory('house', id, ['public'], reset))?.map(({ createdAt }) => createdAt);

afterEach(() => jest.restoreAllMocks());

test('a conversation grows by pages, stays in its order, and asks no list beyond its end', async () => {
  const asked = serve(countdown(100, 25), countdown(99.5, 10));
  expect((await read('long', true))?.length).toBe(20);
  await read('long');
  const whole = await read('long');
  expect(whole).toEqual([...countdown(100, 25), ...countdown(99.5, 10)].sort((one, other) => other - one));
  await read('long');
  asked.length = 0;
  expect(await read('long')).toEqual(whole);
  expect(asked).toEqual([]);
});

test('what is asked for twice at once comes once, and an answer from before a new beginning is dropped', async () => {
  serve([3, 2, 1], []);
  const [former, again, fresh] = [read('busy', true), read('busy'), read('busy', true)];
  expect(await Promise.all([former, again])).toEqual([undefined, undefined]);
  expect(await fresh).toEqual([3, 2, 1]);
});
