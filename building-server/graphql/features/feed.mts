/*
 * Serves a feed whose posts are single records shared by several buildings, listed in condoIds.
 * Creating and editing first check the caller's rights per building, then turn the input into
 * stored fields with readPost, store the post and let announce tell the readers of an
 * announcement, at once or by a timer. Deleting takes a post out of one building and drops the
 * record when no building is left. Pins are kept apart from the posts, one record per building,
 * and lists look them up when they are answered.
 */
import type { KesuListQuery, KesuPostInput, TagsListSearchInput } from '../../../src/graphql/generated/schema.ts';
import { idOf, newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { toPlain } from '../../building/people.mts';
import { type FeedPost, feedPins, feedPosts } from '../../building/posts/feedPosts.mts';
import { tagsOf, wordsOf } from '../../building/richText.mts';
import { checkRight, peopleWith } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
import { describeFiles } from '../describe.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { describePost, findPost, isPublished, postsIn } from '../feedPosts.mts';
import { pageOf } from '../paging.mts';

/**
 * The list and the pinning answer with the same id for the same building, as both derive it here.
 */
const pinOf = (condoId: string | null | undefined) => idOf(`kesu pin ${condoId}`);

/** What is left out is no longer there: an edited post can lose its poll. */
const readPost = ({ building }: Caller, given: KesuPostInput, before?: FeedPost) => {
  const { message, announcement, poll, urlPreview, filesId, restrictComments, schedulePost: schedule } = given;
  // One instant serves as posting time and time of change, and createKesuPost takes it as the time
  // of creation too.
  const now = new Date();
  // An edit doesn't send the plan of a post that is out already.
  const publishedAt = before && isPublished(before) ? before.postedAt : now;
  return {
    message,
    announcement: announcement ?? null,
    poll: poll ?? null,
    urlPreview: urlPreview ?? null,
    attachments: describeFiles(building, 'kesu', filesId),
    isCommentable: !restrictComments,
    schedule: schedule ?? null,
    postedAt: schedule ? new Date(schedule.scheduleDate) : publishedAt,
    updatedAt: now,
  };
};

/** Who changes a post needs no rights in the other buildings that have it already. */
const checkAuthor = (caller: Caller, condoIds: string[], { announcement }: KesuPostInput, edited?: One) => {
  if (condoIds.length === 0) throw refusal('BAD_REQUEST', 'A post needs a building');
  // A new post has no earlier buildings, so each of its buildings is checked as added. A post in
  // [A, B] that is edited to [B, C] needs the right to add in C only.
  const before = edited ? findPost(caller, edited.condoId, edited.postId).condoIds : [];
  const added = condoIds.filter((condoId) => !before.includes(condoId));
  for (const condoId of added) checkRight(caller, condoId, announcement ? 'kesu.addAnnouncement' : 'kesu.add');
  // With no building added, the loop above checks nothing. This keeps an edit from turning a plain
  // post into an announcement without the right to make one.
  if (edited && announcement) checkRight(caller, edited.condoId, 'kesu.addAnnouncement');
};

const tellReaders = (caller: Caller, { _id: postId, announcement, condoIds }: FeedPost) => {
  const { building } = caller;
  if (!announcement) return;
  // Each building gets its own notification, because the notification names the building in which
  // the reader finds the post.
  for (const condoId of condoIds) {
    const readers = peopleWith(building, condoId, 'kesu.see');
    const userIds = readers.map(({ _id }) => _id);
    notify(caller, userIds, { type: 'newFeed', postId, condoId }, announcement.title);
  }
};

/**
 * Timers hold their delay in a signed 32-bit number of milliseconds, about 24.8 days. A longer
 * delay would make the timer fire almost at once.
 */
const longestWait = 2 ** 31 - 1;

/** Tells the readers of an announcement when it appears, unless it was put off meanwhile. */
const announce = (caller: Caller, { _id, postedAt }: FeedPost) => {
  // Reads the post again when the time comes. A post that was deleted or given another time no
  // longer matches and stays silent, while a changed title is told as it is by then.
  const tell = () => {
    const post = caller.building.get(feedPosts, _id);
    if (post?.postedAt.getTime() === postedAt.getTime()) tellReaders(caller, post);
  };
  // A time that has come is told within the call itself. A pending timer is unreferenced, so it
  // doesn't keep the process running.
  const wait = postedAt.getTime() - Date.now();
  if (wait <= 0) tell();
  else if (wait <= longestWait) setTimeout(tell, wait).unref();
};

interface Posts {
  condoId?: string | null;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: KesuListQuery | null;
}
interface One {
  condoId: string;
  postId: string;
}

/**
 * Both sides are compared in their plain form, so spellings that toPlain makes equal count as the
 * same tag.
 */
const hasTag = ({ message }: FeedPost, tag: string) => tagsOf(message).some((one) => toPlain(one) === toPlain(tag));

/** Whether a list admits a post. */
const fits = ({ user }: Caller, post: FeedPost, searchBy: KesuListQuery) => {
  // Conditions that are left out admit every post, except the last: a list holds either published
  // posts or, with onlyScheduledPosts, those still to come, and never a mix.
  const { text, tags, onlyAnnouncements, onlyMine, onlyScheduledPosts } = searchBy;
  const words = `${post.announcement?.title ?? ''} ${wordsOf(post.message)}`;
  return (
    toPlain(words).includes(toPlain(text ?? '')) &&
    (tags ?? []).every((tag) => hasTag(post, tag)) &&
    (!onlyAnnouncements || Boolean(post.announcement)) &&
    (!onlyMine || post.authorId === user._id) &&
    isPublished(post) === !onlyScheduledPosts
  );
};

/** The places of a post may be others than the caller's buildings. */
const editPost = answer(
  ({ places, newPostData, ...one }: One & { places: string[]; newPostData: KesuPostInput }, caller) => {
    const before = findPost(caller, one.condoId, one.postId);
    // The buildings that lose the post through this edit. For a post in [A, B] edited from A to
    // [A, C], this is [B]: somebody other than the author then needs the right to edit in A and B,
    // and checkAuthor asks for the right to add in C.
    const left = before.condoIds.filter((condoId) => !places.includes(condoId));
    if (before.authorId !== caller.user._id) {
      for (const condoId of [one.condoId, ...left]) checkRight(caller, condoId, 'kesu.edit');
    }
    checkAuthor(caller, places, newPostData, one);
    // Taken from the post as it was, since the edit can change postedAt and with it the answer.
    const wasPublished = isPublished(before);
    const read = readPost(caller, newPostData, before);
    const edited = caller.building.put(feedPosts, { ...before, ...read, condoIds: places });
    // A post that was out already isn't announced again. If the planned time stays the same, the
    // timer set earlier still fits and a second one would tell the readers twice. Dropping the
    // plan sets postedAt to now, so the readers hear of it at once.
    if (!wasPublished && edited.postedAt.getTime() !== before.postedAt.getTime()) announce(caller, edited);
    return describePost(caller, edited, [one.condoId]);
  },
);

const feature: Feature = {
  kesuPostList: answer(({ condoId, searchBy, ...page }: Posts, caller) => {
    const condoIds = condoId ? [condoId] : caller.user.condos;
    // Everything below works on this filtered list, so the pinned post is also answered only if it
    // meets the search. It is looked for in the whole list and not just in the page, and so
    // appears whichever page is asked for.
    const found = postsIn(caller, condoIds).filter((post) => fits(caller, post, searchBy ?? {}));
    const list = pageOf(['kesu', condoId, searchBy], found, page);
    const pinnedId = caller.building.get(feedPins, condoId)?.postId;
    const pinned = found.find(({ _id }) => _id === pinnedId);
    return {
      ...list,
      page: { ...list.page, items: list.page.items.map((post) => describePost(caller, post, condoIds)) },
      pinned: { _id: pinOf(condoId), pinned: pinned && describePost(caller, pinned, condoIds) },
    };
  }),
  getKesuPost: answer(({ condoId, postId }: One, caller) =>
    describePost(caller, findPost(caller, condoId, postId), [condoId]),
  ),

  createKesuPost: answer(({ condoList, post }: { condoList: string[]; post: KesuPostInput }, caller) => {
    // Comes before the input is read and stored, so a missing right in one building leaves no post
    // in the others.
    checkAuthor(caller, condoList, post);
    const read = readPost(caller, post);
    // Spread after the fields that were read, and kept out of readPost, so that an edit leaves id,
    // author and time of creation alone.
    const authorship = { _id: newId(), authorId: caller.user._id, createdAt: read.updatedAt };
    const created = caller.building.put(feedPosts, { ...read, ...authorship, condoIds: condoList });
    announce(caller, created);
    return [describePost(caller, created, condoList)];
  }),
  // Renames condoList to places, the name editPost uses for the buildings the post should have
  // afterwards.
  editKesuPost: ({ condoList: places, ...args }, visitor) => editPost({ ...args, places }, visitor),
  deleteKesuPost: answer(({ removeAll, ...one }: One & { removeAll: boolean }, { building, user }) => {
    const caller = { building, user };
    const post = findPost(caller, one.condoId, one.postId);
    // The buildings that keep the post; the next line turns this round into those that lose it.
    // Deleting from A a post in [A, B] keeps [B] and checks the right in A only. With removeAll,
    // or when A was the only building, nothing is kept and the record itself goes.
    const condoIds = removeAll ? [] : post.condoIds.filter((condoId) => condoId !== one.condoId);
    const left = post.condoIds.filter((condoId) => !condoIds.includes(condoId));
    if (post.authorId !== user._id) for (const condoId of left) checkRight(caller, condoId, 'kesu.delete');
    if (condoIds.length > 0) building.update(feedPosts, post._id, { condoIds });
    else building.remove(feedPosts, post._id);
    return true;
  }),
  pinKesuPost: answerWith('kesu.pin', ({ condoId, postId, value }: One & { value: boolean }, caller) => {
    const post = findPost(caller, condoId, postId);
    // Has to be read before the pin is overwritten on the next line, or the post that loses its
    // pin could no longer be named.
    const before = caller.building.get(feedPosts, caller.building.get(feedPins, condoId)?.postId);
    caller.building.put(feedPins, { _id: condoId, postId: value ? postId : null });
    // Pinning the post that is pinned already takes nothing away, so unpinned is null then.
    // Pinning another post, or passing false, reports the earlier one.
    const hasLostPin = before && !(value && before._id === postId);
    return {
      _id: pinOf(condoId),
      pinned: value ? describePost(caller, post, [condoId]) : null,
      unpinned: hasLostPin ? describePost(caller, before, [condoId]) : null,
    };
  }),

  /** Spellings of one tag count together; the most used tag comes first. */
  tagsList: answer(({ searchBy, pageSize }: { searchBy: TagsListSearchInput; pageSize: number }, caller) => {
    const { text, condoId } = searchBy;
    const posts = postsIn(caller, condoId ? [condoId] : caller.user.condos);
    const spellings = new Map<string, string[]>();
    for (const tag of posts.flatMap(({ message }) => tagsOf(message))) {
      // The key is the plain form and the value holds each use as it was written. If Lunch, lunch
      // and lunch share a key, the count is 3 and the originals are Lunch and lunch.
      spellings.set(toPlain(tag), [...(spellings.get(toPlain(tag)) ?? []), tag]);
    }
    const found = [...spellings]
      .filter(([tag]) => tag.startsWith(toPlain(text ?? '')))
      .map(([_id, used]) => ({ _id, originals: [...new Set(used)], count: used.length }))
      .sort((one, other) => other.count - one.count);
    return pageOf(['tags', searchBy], found, { pageSize });
  }),
};
export default feature;
