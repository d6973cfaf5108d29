/*
 * Decides who may see a feed post and gives it the form in which it is answered. canSee is the
 * rule under both postsIn and findPost, while describePost checks no right itself and relies on
 * being given a post that the caller may see.
 */
import { type FeedPost, feedPins, feedPosts } from '../building/posts/feedPosts.mts';
import { hasRight } from '../building/rights.mts';
import { type Caller, refusal } from './caller.mts';
import { countComments, describeReactions, describeViews, findUser } from './describe.mts';

/** Whether those may read it who can't plan posts. */
export const isPublished = ({ postedAt }: FeedPost) => postedAt <= new Date();

/** As it stands in some buildings: each has its own comments under it. */
export const describePost = (caller: Caller, post: FeedPost, condoIds: string[]) => {
  // The author and the dates are taken out to be rewritten below. Whatever else a FeedPost holds
  // goes into the answer as it is, so a field added there shows up here too.
  const { _id, authorId, createdAt, postedAt, updatedAt, ...content } = post;
  const { building } = caller;
  return {
    ...content,
    _id,
    pinned: condoIds.some((condoId) => building.get(feedPins, condoId)?.postId === _id),
    createdBy: authorId,
    createdByUser: findUser(building, authorId),
    createdAt: createdAt.toISOString(),
    postedAt: postedAt.toISOString(),
    updatedAt: updatedAt.toISOString(),
    postMetrics: describeViews(building, _id),
    commentsCount: countComments(building, 'kesu', _id, condoIds),
    like: describeReactions(caller, 'kesu', _id),
  };
};

/**
 * All conditions concern the same condo: the right to plan announcements in one building doesn't
 * reveal a planned post in another.
 */
export const canSee = (caller: Caller, post: FeedPost, condoId: string) =>
  post.condoIds.includes(condoId) &&
  hasRight(caller, condoId, 'kesu.see') &&
  (isPublished(post) || hasRight(caller, condoId, 'kesu.addAnnouncement'));

/** In any of the caller's buildings. */
export const canSeeSomewhere = (caller: Caller, post: FeedPost) =>
  caller.user.condos.some((condoId) => canSee(caller, post, condoId));

/** Those that became public last come first. */
export const postsIn = (caller: Caller, condoIds: string[]) =>
  caller.building
    .list(feedPosts)
    .filter((post) => condoIds.some((condoId) => canSee(caller, post, condoId)))
    .sort((one, other) => other.postedAt.getTime() - one.postedAt.getTime());

export const findPost = (caller: Caller, condoId: string, postId: string) => {
  const post = caller.building.get(feedPosts, postId);
  // A hidden post and a missing one get the same refusal, so the answer doesn't tell that a hidden
  // one exists.
  if (!post || !canSee(caller, post, condoId)) throw refusal('NOT_FOUND', 'No such post');
  return post;
};
