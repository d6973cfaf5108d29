/*
 * Tests the feed by calling the functions in `answers` directly, without HTTP, so that a refusal
 * surfaces as a thrown error. One local building is opened before the first test and closed after
 * the last, and the tests share it: what one of them writes is still there for the next. `ask`
 * finds the user and runs an answer, while `listPosts` and `write` wrap it for the commonest
 * calls.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { KesuPostInput } from '../../src/graphql/generated/schema.ts';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { pushDevices } from '../building/pushDevices.mts';
import { listen } from '../building/pushService.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { answers } from './answers.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

const [london, bristol] = [idOf('Brightlane House'), idOf('Showcase House')];

interface Post {
  _id: string;
  message: string;
  commentsCount: number;
  poll: object | null;
}
/**
 * The result is only cast to the type asked for, never checked. A misspelt field gives undefined
 * instead of an error, because of the optional call.
 */
const ask = <Result,>(name: string, field: string, args: object) => {
  const user = local.building.get(users, idOf(`${name}@brightlane.test`));
  assert.ok(user);
  return answers[field]?.(args as never, { building: local.building, user }) as Result;
};
const listPosts = (name: string, searchBy = {}, condoId = london) => {
  // The page is large so that a post isn't missed merely because it falls on the next one.
  const { page, pinned } = ask<{ page: { items: Post[] }; pinned: { pinned?: Post } }>(name, 'kesuPostList', {
    condoId,
    searchBy,
    pageSize: 100,
  });
  return { ids: page.items.map(({ _id }) => _id), pinned: pinned.pinned?._id };
};
/**
 * Gives back the id of the first post answered. A post for two buildings is still one post, so
 * this one id serves for both.
 */
const write = (name: string, post: Partial<KesuPostInput>, condoList = [london]) => {
  const [written] = ask<Post[]>(name, 'createKesuPost', { condoList, post: { message: 'Hello', ...post } });
  return `${written?._id}`;
};
const richText = (...ops: object[]) => JSON.stringify({ ops });

test('a search reads the words of a post and its title, whatever their looks, and a tag its hashtags', () => {
  // The word "Aufzüge" is split over two inserts, the second one bold. 'AUFZUGE' can match only if
  // the inserts are joined and both case and accents are dropped.
  const message = richText(
    { insert: 'Der Auf' },
    { insert: 'züge', attributes: { bold: true } },
    { insert: ' ruhen, #nothing ' },
    { insert: '#Café', attributes: { hashtag: 'Café' } },
  );
  const postId = write('manager', { message, announcement: { title: 'Wartung im Frühling' } });
  // 'insert' and 'hashtag' occur only as keys of the stored JSON, so finding them would mean that
  // the raw text is searched. '#nothing' lacks the hashtag attribute and is therefore no tag, and
  // null tags don't narrow the search.
  const cases: [searchBy: object, isFound: boolean][] = [
    [{ text: 'AUFZUGE' }, true],
    [{ text: 'fruhling' }, true],
    [{ text: 'insert' }, false],
    [{ text: 'hashtag' }, false],
    [{ tags: ['cafe'] }, true],
    [{ tags: ['nothing'] }, false],
    [{ tags: null, onlyAnnouncements: true }, true],
  ];
  for (const [searchBy, isFound] of cases) {
    assert.equal(listPosts('occupant', searchBy).ids.includes(postId), isFound, JSON.stringify(searchBy));
  }
});

test('the pinned post is told only where the search finds it', () => {
  const { ids, pinned } = listPosts('occupant');
  assert.ok(pinned && ids.includes(pinned));
  // A search that finds nothing must not give the pinned post away either.
  assert.deepEqual(listPosts('occupant', { text: 'no such word' }), { ids: [], pinned: undefined });
  assert.equal(listPosts('occupant', { text: 'fire drill' }).pinned, pinned);
});

test('an edit without a poll takes the poll away', () => {
  const postId = write('occupant', { poll: { options: [{ key: '1', option: 'Yes' }] } });
  // The new data has no `poll` key at all: leaving it out removes the poll, it doesn't keep the
  // old one.
  const newPostData = { message: 'No question' };
  const edited = ask<Post>('occupant', 'editKesuPost', { postId, condoId: london, condoList: [london], newPostData });
  assert.equal(edited.poll, null);
});

test('a planned post is for announcers until its hour, then stands first, and keeps its place', ({ mock }) => {
  // Date and setTimeout are mocked together, so that one tick both moves the clock and fires the
  // timers due. The clock starts at the present, since the mock would otherwise begin at 1970.
  mock.timers.enable({ apis: ['Date', 'setTimeout'], now: Date.now() });
  const schedulePost = { scheduleDate: Date.now() + 60_000, timezone: 'Europe/London' };
  const postId = write('manager', { announcement: { title: 'Soon' }, schedulePost });
  const later = write('occupant', {});
  assert.ok(!listPosts('occupant').ids.includes(postId));
  // Asking for planned posts without the right to plan gives an empty list, not a refusal.
  assert.deepEqual(listPosts('occupant', { onlyScheduledPosts: true }).ids, []);
  assert.ok(listPosts('manager', { onlyScheduledPosts: true }).ids.includes(postId));

  mock.timers.tick(60_000);
  // The clock now equals the planned time exactly, and isPublished accepts equality. The planned
  // post stands at start + 60 000 ms and `later` at the start, so the planned one leads although
  // it was written first.
  assert.deepEqual(listPosts('occupant').ids.slice(0, 2), [postId, later]);
  // Without this millisecond `last` would share its time with the planned post, and sorting by
  // postedAt couldn't tell them apart.
  mock.timers.tick(1);
  const last = write('occupant', {});
  const newPostData = { message: 'Mended', announcement: { title: 'Now' } };
  // The edit carries no schedulePost. The post must keep the time at which it appeared and so stay
  // between `last` and `later`.
  ask('manager', 'editKesuPost', { postId, condoId: london, condoList: [london], newPostData });
  assert.deepEqual(listPosts('occupant').ids.slice(0, 3), [last, postId, later]);
});

test('a post in two buildings has a thread in each', () => {
  const postId = write('manager', { announcement: { title: 'For both' } }, [london, bristol]);
  const comment = (name: string, condoId: string) =>
    ask(name, 'addComment', { module: 'kesu', postId, condoId, channel: 'public', text: 'Fine' });
  comment('occupant', london);
  comment('coordinator', london);
  comment('everything', bristol);
  // The post isn't in this third building, so nobody can comment on it there.
  assert.throws(() => comment('manager', idOf('Quai Lumière')), /Not yours to comment on/);
  for (const [condoId, expected] of [
    [london, 2],
    [bristol, 1],
  ] as const) {
    const list = { module: 'kesu', postId, channels: ['public'], searchBy: { condoId } };
    assert.equal(ask<{ count: number }>('manager', 'comments', list).count, expected);
    // The count on the post must agree with the list of comments for the same building: 2 in one
    // and 1 in the other, not 3 in both.
    assert.equal(ask<Post>('manager', 'getKesuPost', { postId, condoId }).commentsCount, expected);
  }
});

test('whoever may delete in one building leaves the post to the others', () => {
  const postId = write('manager', { announcement: { title: 'For both' } }, [london, bristol]);
  const remove = (removeAll: boolean) => ask('assistant', 'deleteKesuPost', { postId, condoId: london, removeAll });
  // Removing the post everywhere is refused although removing it from london alone is allowed. The
  // refused call comes first and must leave the post whole for the next one.
  assert.throws(() => remove(true), /Not allowed/);
  remove(false);
  assert.ok(!listPosts('occupant').ids.includes(postId));
  assert.ok(listPosts('everything', {}, bristol).ids.includes(postId));
});

test('whoever may edit in one building mends the post for all, and leaves it where it is', () => {
  const announcement = { title: 'For both' };
  const postId = write('manager', { announcement }, [london, bristol]);
  const edit = (condoList: string[]) => {
    const newPostData = { message: 'Mended', announcement };
    return ask<Post>('assistant', 'editKesuPost', { postId, condoId: london, condoList, newPostData });
  };
  assert.equal(edit([london, bristol]).message, 'Mended');
  // The list of buildings has to stay as it was: adding one is refused, and so is dropping one.
  assert.throws(() => edit([london, bristol, idOf('Quai Lumière')]), /Not allowed/);
  assert.throws(() => edit([london]), /Not allowed/);
});

test("announcements are told to their building when they appear, a comment to the post's author", ({ mock }) => {
  mock.timers.enable({ apis: ['Date', 'setTimeout'], now: Date.now() });
  const received: unknown[] = [];
  for (const name of ['manager', 'occupant', 'everything']) {
    const _id = `phone of ${name}`;
    local.building.put(pushDevices, { _id, userId: idOf(`${name}@brightlane.test`), buildCode: 'Brightlane' });
    listen(_id, ({ data }) => received.push([name, data.type, data.postId]));
  }
  // A plain post is no announcement and must notify nobody. The exact comparison below would show
  // an extra entry.
  write('manager', {});
  const postId = write('manager', { announcement: { title: 'Open doors' } });
  ask('occupant', 'addComment', { module: 'kesu', postId, condoId: london, channel: 'public', text: 'Gladly' });
  // The manager wrote the announcement and hears only of the comment on it, and the commenting
  // occupant hears nothing of that comment.
  assert.deepEqual(received, [
    ['occupant', 'newFeed', postId],
    ['manager', 'comments', postId],
  ]);

  // The time is counted from the mocked clock at the moment of each call.
  const plan = (wait: number) => ({ scheduleDate: Date.now() + wait, timezone: 'Europe/London' });
  const soon = write('manager', { announcement: { title: 'Soon' }, schedulePost: plan(60_000) });
  const putOff = write('manager', { announcement: { title: 'Later' }, schedulePost: plan(60_000) });
  const newPostData = { message: 'Hello', announcement: { title: 'Later' }, schedulePost: plan(3_600_000) };
  ask('manager', 'editKesuPost', { postId: putOff, condoId: london, condoList: [london], newPostData });
  // Both posts were planned for 60 s ahead, but `putOff` has been moved to 3 600 s. Only `soon`
  // may be announced now, so the timer for the former hour must have no effect.
  mock.timers.tick(60_000);
  assert.deepEqual(received.slice(2), [['occupant', 'newFeed', soon]]);
});
