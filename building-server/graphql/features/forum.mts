/*
 * Runs the forum, where each post belongs to one building and may carry a poll. Writing checks
 * rights, stores the post and then announces it to its readers and the history. Reading filters by
 * canSeePost, and the subscription applies the same test to each change in the store to tell what
 * appears or disappears for the caller. The pin is a flag on the post itself, so moving it means
 * changing two posts in the right order.
 */
import type {
  ForumInput,
  ForumListQuery,
  ForumPollEditInput,
  ForumPollInput,
} from '../../../src/graphql/generated/schema.ts';
import { newestFirst } from '../../building/days.mts';
import { addHistory } from '../../building/history.mts';
import { idOf, newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { toPlain } from '../../building/people.mts';
import { canSeePost, type ForumPost, forumPosts, type Poll, readersOf } from '../../building/posts/forum.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
import { describeFiles } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { describePost, findPost, notificationOf, summaryOf } from '../forumPosts.mts';
import { pageOf } from '../paging.mts';
import { streamOf } from '../streamOf.mts';

interface ListRequest {
  condoId?: string | null;
  cursor?: string | null;
  searchBy?: ForumListQuery | null;
}
interface NewPost {
  condoList: string[];
  post: ForumInput;
  poll?: ForumPollInput | null;
}
interface Edition {
  postId: string;
  post: ForumInput;
  poll?: ForumPollEditInput | null;
}

/**
 * The list and the pinning share this id for the same building.
 */
const pinOf = (condoId: string | null | undefined) => idOf(`forum pin ${condoId}`);

const readPost = ({ building }: Caller, { message, filesId, visibleToUserGroups }: ForumInput) => {
  // A text of spaces alone is refused, but a text that passes is stored with its spaces as given.
  if (!message?.trim()) throw refusal('BAD_REQUEST', 'A post needs a text');
  return {
    message,
    attachments: describeFiles(building, 'forum', filesId),
    visibleToUserGroups: visibleToUserGroups ?? [],
  };
};

/**
 * A poll starts without votes, and an end date that isn't a number of milliseconds leaves it
 * open-ended.
 */
const readPoll = ({ inputs, endDate, othersCanAddOptions, canSelectManyOptions }: ForumPollInput): Poll => ({
  inputs: inputs ?? [],
  endDate: typeof endDate === 'number' ? new Date(endDate) : null,
  othersCanAddOptions: othersCanAddOptions ?? false,
  canSelectManyOptions: canSelectManyOptions ?? false,
  votes: {},
});

/** Tells those who may read a new post, and the managers' overview. */
const announce = (caller: Caller, post: ForumPost) => {
  const { _id: modulePostId, condoId, poll } = post;
  notify(caller, readersOf(caller.building, post), notificationOf(post), summaryOf(caller, post.message));
  const action = poll ? 'newForumPoll' : 'newForumPost';
  addHistory(caller, { condoId, module: 'forum', modulePostId, action, detail: post.message });
};

const feature: Feature = {
  forumList: answer(({ condoId, cursor, searchBy }: ListRequest, caller) => {
    const { building, user } = caller;
    // What the caller may see, before the search narrows it. The pin is taken from this list and
    // the page from the narrowed one.
    const visible = building
      .list(forumPosts)
      .filter((post) => (!condoId || post.condoId === condoId) && canSeePost(caller, post))
      .sort(newestFirst);
    const text = toPlain(searchBy?.text ?? '');
    const found = visible
      .filter(({ message }) => toPlain(message).includes(text))
      .filter(({ authorId }) => !searchBy?.onlyMine || authorId === user._id);
    const list = pageOf(['forum', condoId, searchBy], found, { cursor });
    // The pinned post stays in the answer even if the search doesn't match it. Across several
    // buildings there is no single pin, so none is given.
    const pinned = condoId ? visible.find((post) => post.pinned) : undefined;
    return {
      ...list,
      page: { ...list.page, items: list.page.items.map((post) => describePost(caller, post)) },
      pinned: { _id: pinOf(condoId), pinned: pinned && describePost(caller, pinned) },
    };
  }),

  forum: answer(({ forId }: { forId: string[] }, caller) =>
    forId
      .flatMap((postId) => caller.building.get(forumPosts, postId) ?? [])
      .filter((post) => canSeePost(caller, post))
      .map((post) => describePost(caller, post)),
  ),

  createForumPost: answer(({ condoList, post, poll }: NewPost, caller) => {
    // Checks the buildings before the first post is stored. Inside the loop below, a refusal for
    // the second building would come after the first had its post and its notifications.
    for (const condoId of condoList) checkRight(caller, condoId, poll ? 'forum.writePoll' : 'forum.writeSubject');
    // Each building gets a post of its own with its own id, so votes, pins and later edits in one
    // don't touch the others.
    return condoList.map((condoId) => {
      const created = caller.building.put(forumPosts, {
        ...readPost(caller, post),
        ...(poll && { poll: readPoll(poll) }),
        _id: newId(),
        condoId,
        authorId: caller.user._id,
        pinned: false,
        createdAt: new Date(),
      });
      announce(caller, created);
      return describePost(caller, created);
    });
  }),

  editForumPost: answer(({ postId, post, poll }: Edition, caller) => {
    const before = findPost(caller, postId);
    if (before.authorId !== caller.user._id) throw refusal('FORBIDDEN', 'Only its author edits a post');
    // Being the author isn't enough: an author who has lost the right to write can't edit either.
    checkRight(caller, before.condoId, 'forum.writeSubject');
    // A value in the edit comes first, then the one the poll has. Nothing else of a poll can be
    // edited.
    const othersCanAddOptions = poll?.othersCanAddOptions ?? before.poll?.othersCanAddOptions ?? false;
    // The earlier post is spread first, so id, building, author, pin and votes survive. A poll is
    // written only if there was one, so an edit can't add a poll.
    const edited = caller.building.put(forumPosts, {
      ...before,
      ...readPost(caller, post),
      ...(before.poll && { poll: { ...before.poll, othersCanAddOptions } }),
      editedAt: new Date(),
    });
    return describePost(caller, edited);
  }),

  pinForumPost: answer(({ postId, value }: { postId: string; value: boolean }, caller) => {
    const { building, user } = caller;
    const { condoId } = findPost(caller, postId);
    checkRight(caller, condoId, 'forum.writeSubject');
    // Asked on top of the right above, which people who aren't managers may have too.
    if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers pin a post');
    // Found before anything changes, as the answer must name the post that loses the pin.
    const before = building.find(forumPosts, (post) => post.pinned && post.condoId === condoId);
    // The old pin goes first, which keeps a building at one pinned post. It also lets a pinned
    // post be pinned again: in the other order it would end up without its pin.
    if (before) building.update(forumPosts, before._id, { pinned: false });
    if (value) building.update(forumPosts, postId, { pinned: true });
    // Pinning the same post again loses nothing, so unpinned stays null. Both posts are looked up
    // anew below to describe them after the change.
    const hasLostPin = before && !(value && before._id === postId);
    return {
      _id: pinOf(condoId),
      pinned: value ? describePost(caller, findPost(caller, postId)) : null,
      unpinned: hasLostPin ? describePost(caller, findPost(caller, before._id)) : null,
    };
  }),

  deleteForumPost: answer(({ postId }: { postId: string }, caller) => {
    const post = findPost(caller, postId);
    // Authors delete their own posts without a further right.
    if (post.authorId !== caller.user._id) checkRight(caller, post.condoId, 'forum.deleteSubject');
    caller.building.remove(forumPosts, postId);
    return true;
  }),

  /** What comes and goes for the caller, also when a post changes hands between groups. */
  forumPostSub: answer(({ condoId }: { condoId: string[] }, caller) =>
    streamOf((send) =>
      caller.building.watch(forumPosts, ({ before, after }) => {
        // Tested on both sides of a change. A new post has no before and a deleted one no after,
        // so they count as unseen there.
        const isSeen = (post?: ForumPost) => post && condoId.includes(post.condoId) && canSeePost(caller, post);
        // Only a change of visibility is sent. A post that becomes visible is added in full and
        // one that stops being visible is removed by its id; an edit or a pin on a post seen
        // before and after sends nothing.
        if (after && isSeen(after) && !isSeen(before)) {
          send({ forumPostSub: { added: describePost(caller, after) } });
        } else if (before && isSeen(before) && !isSeen(after)) {
          send({ forumPostSub: { removed: before._id } });
        }
      }),
    ),
  ),
};
export default feature;
