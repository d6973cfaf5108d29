/*
 * Tests the GraphQL server over HTTP, from the session token in the header to the error codes in
 * the answer. `send` posts a list of operations, `ask` sends a single one, and the find helpers
 * take people and posts straight from the building's store. Some tests also change that store to
 * set up a case, and as the building is shared, such changes last into the tests that follow.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startSession } from '../building/accounts.mts';
import { idOf } from '../building/ids.mts';
import { parkingBookings } from '../building/parking.mts';
import { users } from '../building/people.mts';
import { feedPosts } from '../building/posts/feedPosts.mts';
import { type ForumPost, forumPosts } from '../building/posts/forum.mts';
import { tickets } from '../building/requests/tickets.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import '../localhost.cjs';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

interface Operation {
  query: string;
  variables?: object;
}
/**
 * One operation's answer. Refusals are told in `errors`, with a code in the extensions.
 */
interface Result {
  data?: Record<string, unknown> | null;
  errors?: { message: string; extensions?: { code?: string } }[];
}

const findPerson = (name: string) => {
  const user = local.building.find(users, ({ emails }) => emails[0]?.address === `${name}@brightlane.test`);
  assert.ok(user);
  return user;
};

/**
 * Without a name no token is sent, which makes the caller a stranger. With one, each call starts a
 * new session. The status must be 200 even when operations fail, so failures have to be read from
 * the results.
 */
const send = async (name: string | undefined, operations: Operation[]): Promise<Result[]> => {
  const response = await fetch(`http://graphql.localhost:${local.port}/`, {
    method: 'POST',
    headers: name ? { 'meteor-login-token': startSession(local.building, findPerson(name)).token } : {},
    body: JSON.stringify(operations),
  });
  assert.equal(response.status, 200);
  return response.json();
};
const ask = async (name: string | undefined, query: string, variables = {}) => {
  const [result] = await send(name, [{ query, variables }]);
  assert.ok(result);
  return result;
};

/**
 * `matches` may return anything, since only its truth counts. This allows conditions such as `poll
 * && !poll.canSelectManyOptions`, which gives a null poll back as it is.
 */
const findPost = (matches: (post: ForumPost) => unknown) => {
  const post = local.building.find(forumPosts, matches);
  assert.ok(post);
  return post;
};

test('the operations of one request are answered in their order, each for itself', async () => {
  // The second operation asks for an unknown field and the third can't be parsed. Neither may
  // spoil its neighbours or shift their places.
  const results = await send('occupant', [
    { query: '{ myFavorites { _id } }' },
    { query: '{ nothing }' },
    { query: '{' },
    { query: '{ __typename }' },
  ]);
  // An operation that succeeded shows its data, and a failed one the number of its errors, here 1
  // each.
  assert.deepEqual(
    results.map(({ data, errors }) => data ?? errors?.length),
    [{ myFavorites: [] }, 1, 1, { __typename: 'Query' }],
  );
});

test('the building refuses strangers, and what somebody has no right to', async () => {
  const [home, elsewhere] = findPerson('manager').condos;
  // The occupant's own posts are left out, so that deleting and pinning are tried on somebody
  // else's.
  const ofOthers = findPost(({ condoId, authorId }) => condoId === home && authorId !== findPerson('occupant')._id);
  const [own, others, archived] = [0, 1, 8].map((place) => idOf(`ticket ${home} ${place}`));
  // Ticket 8 becomes the occupant's own with a changed status. The refusal to comment on it then
  // comes from that status: as another person's ticket it would be NOT_FOUND, like `others`, and
  // not FORBIDDEN.
  local.building.update(tickets, archived ?? '', { declarerId: findPerson('occupant')._id, statusValue: 5 });
  const write = (ticket: string | undefined, channel: string) =>
    `mutation ($id: String) {
      addComment(module: "requestCenter", postId: "${ticket}", text: "Hello", channel: "${channel}", condoId: $id) { _id }
    }`;
  // The booking does exist but belongs to somebody else, and even the manager is told NOT_FOUND.
  const booking = local.building.find(parkingBookings, ({ userId }) => userId !== findPerson('manager')._id);
  const cancel = `cancelParkingBooking(condoId: $id, bookingId: "${booking?._id}")`;
  // The code tells two kinds of refusal apart. For another person's ticket or booking it is
  // NOT_FOUND, as if there were none, while a missing right gives FORBIDDEN.
  const cases: [name: string | undefined, query: string, id: string | undefined, code: string][] = [
    [undefined, '{ myFavorites { _id } }', undefined, 'UNAUTHORIZED'],
    ['occupant', 'query ($id: ID!) { getUserGroupsByCondoId(condoId: $id) { _id } }', elsewhere, 'FORBIDDEN'],
    ['occupant', 'mutation ($id: ID!) { deleteForumPost(postId: $id) }', ofOthers._id, 'FORBIDDEN'],
    ['occupant', 'mutation ($id: ID!) { pinForumPost(postId: $id, value: true) { _id } }', ofOthers._id, 'FORBIDDEN'],
    ['occupant', write(own, 'internal'), home, 'FORBIDDEN'],
    ['occupant', write(others, 'public'), home, 'NOT_FOUND'],
    ['occupant', write(archived, 'public'), home, 'FORBIDDEN'],
    ['occupant', 'query ($id: ID!) { getVmSettings(condoId: $id) { _id } }', home, 'FORBIDDEN'], // has no such module
    ['manager', `mutation ($id: String!) { ${cancel} { id } }`, home, 'NOT_FOUND'],
  ];
  for (const [name, query, id, code] of cases) {
    const { errors } = await ask(name, query, { id });
    assert.equal(errors?.[0]?.extensions?.code, code, query);
  }
  // An error code alone wouldn't prove that nothing happened, so the store is asked whether the
  // post survived the refused deletion.
  assert.ok(local.building.get(forumPosts, ofOthers._id));
});

test('reactions and comments are for those who may see the post, and for posts that take them', async () => {
  const [home = ''] = findPerson('occupant').condos;
  const post = findPost(({ condoId }) => condoId === home);
  // A post with a schedule is passed over, because it might not be public yet and would then be
  // refused for another reason than the closed comments.
  const closed = local.building.find(feedPosts, ({ condoIds, schedule }) => condoIds.includes(home) && !schedule);
  assert.ok(closed);
  local.building.update(feedPosts, closed._id, { isCommentable: false });
  const like = 'mutation ($id: ID!) { addLike(module: forum, postId: $id, type: like, value: true) { _id } }';
  const comment = `mutation ($id: String!, $in: String) {
    addComment(module: "kesu", postId: $id, condoId: $in, text: "Hm", channel: "public") { _id }
  }`;
  // Gives undefined when the operation succeeds, which is what the first check expects.
  const code = async (name: string, query: string, id: string) =>
    (await ask(name, query, { id, in: home })).errors?.[0]?.extensions?.code;
  assert.equal(await code('occupant', like, post._id), undefined);
  // The post that the occupant has just liked doesn't exist for the student, who may not see it.
  assert.equal(await code('student', like, post._id), 'NOT_FOUND');
  // The occupant can see this post, so the refusal is about commenting and differs from the one
  // for an unknown id.
  assert.equal(await code('occupant', comment, closed._id), 'FORBIDDEN');
  assert.equal(await code('occupant', comment, 'no such post'), 'NOT_FOUND');
});

test('a vote replaces the former one, and an ended poll takes none', async () => {
  // A poll with a single choice is needed, as only there must a new vote push out the former one.
  const post = findPost(({ poll }) => poll && !poll.canSelectManyOptions);
  const vote = async (variables: object) => {
    const poll = '{ poll { selectedOptions } }';
    const query = `mutation ($id: ID!, $option: Int) { addVoteForumPost(postId: $id, option: $option) ${poll} }`;
    const { data, errors } = await ask('occupant', query, { id: post._id, ...variables });
    // Returns the poll on success and the message of the first error otherwise, so both outcomes
    // can be compared in the same way.
    return data?.addVoteForumPost ?? errors?.[0]?.message;
  };
  const selected = (selectedOptions: number[]) => ({ poll: { selectedOptions } });
  assert.deepEqual(await vote({ option: 1 }), selected([1]));
  // The answer is [2] and not [1, 2]. A null option then withdraws the vote altogether.
  assert.deepEqual(await vote({ option: 2 }), selected([2]));
  assert.deepEqual(await vote({ option: null }), selected([]));
  assert.equal(await vote({ option: 9 }), 'Not an option');

  // The post is fetched again before its poll is copied, so that the copy starts from the poll as
  // the votes above left it.
  const { poll } = findPost(({ _id }) => _id === post._id);
  assert.ok(poll);
  // An end at the present moment is enough, since isFinished counts it as past. Option 1 was
  // accepted earlier, so only the end can be the reason for this refusal.
  local.building.update(forumPosts, post._id, { poll: { ...poll, endDate: new Date() } });
  assert.equal(await vote({ option: 1 }), 'POLL_ENDED');
});
