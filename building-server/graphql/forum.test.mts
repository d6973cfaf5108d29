/*
 * Tests who is told of forum posts and what counts as unread, by calling the answers directly on
 * one shared local building. Live events are gathered from subscriptions, and the badges are read
 * before and after a view is added.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { badgesOf } from '../building/badges.mts';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { type ForumPost, forumPosts } from '../building/posts/forum.mts';
import { addView } from '../building/views.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { answers } from './answers.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

const home = idOf('Brightlane House');
const askerOf = (name: string) => {
  const user = local.building.get(users, idOf(`${name}@brightlane.test`));
  assert.ok(user);
  return { building: local.building, user };
};
const ask = (name: string, field: string, args: object) => answers[field]?.(args as never, askerOf(name));
const waitingFor = (name: string) => badgesOf(askerOf(name)).find(({ _id }) => _id === home) as { forum?: number };

test('a post for a group reaches its members and the managers, and follows when it is for another one', async () => {
  const [cyclists, gardeners] = ['Cyclists', 'Garden club'].map((label) => idOf(`group ${label} ${home}`));
  const heard: string[] = [];
  const people = ['occupant', 'colleague', 'manager'];
  for (const name of people) {
    const stream = ask(name, 'forumPostSub', { condoId: [home] }) as AsyncIterable<{ forumPostSub: object }>;
    // Each stream is read in a loop of its own that nobody awaits, because it goes on while the
    // test acts. All loops write to `heard`, noting the person and the key of the event.
    void (async () => {
      for await (const { forumPostSub } of stream) heard.push(`${name} ${Object.keys(forumPostSub)}`);
    })();
  }
  // Leaves the streams 20 ms to deliver, then empties `heard`, so that each check sees only what
  // is new. Sorting makes the order between the streams irrelevant.
  const next = async () => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    return heard.splice(0).sort();
  };
  const post = { message: 'The pump is back', visibleToUserGroups: [cyclists] };
  const [written] = ask('coordinator', 'createForumPost', { condoList: [home], post }) as ForumPost[];
  const postId = `${written?._id}`;
  // The colleague is not among the cyclists and hears nothing.
  assert.deepEqual(await next(), ['manager added', 'occupant added']);

  const edition = { postId, post: { ...post, visibleToUserGroups: [gardeners] } };
  assert.throws(() => ask('manager', 'editForumPost', edition), /Only its author/);
  ask('coordinator', 'editForumPost', edition);
  // Moving the post to the gardeners looks like a removal to the occupant and an addition to the
  // colleague. For the manager, who sees it before and after, it is neither.
  assert.deepEqual(await next(), ['colleague added', 'occupant removed']);
  assert.throws(() => ask('occupant', 'addVoteForumPost', { postId, option: 0 }), /No such post/);

  ask('manager', 'deleteForumPost', { postId });
  assert.deepEqual(await next(), ['colleague removed', 'manager removed']);
});

test('what somebody opens no longer waits for them, and nothing waits for managers', () => {
  const { building, user } = askerOf('occupant');
  const before = waitingFor('occupant').forum ?? 0;
  // With nothing unread at the start, the drop by one below would prove nothing.
  assert.ok(before > 0);
  const unread = building
    .list(forumPosts)
    .find((post) => post.condoId === home && post.authorId !== user._id && post.message.includes('grey umbrella'));
  addView(building, `${unread?._id}`, user._id);
  assert.equal(waitingFor('occupant').forum, before - 1);
  assert.equal(waitingFor('manager').forum, 0);
});
