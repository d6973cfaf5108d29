import { newestFirst } from '../building/days.mts';
import { type FeedPost, feedPins, feedPosts } from '../building/feedPosts.mts';
import { hasRight } from '../building/rights.mts';
import { type Caller, refusal } from './caller.mts';
import { countComments, describeReactions, describeViews, findUser } from './describe.mts';

/** When it appears to those who may not plan posts. */
export const isPublished = ({ schedule }: FeedPost) => !schedule || new Date(schedule.scheduleDate) <= new Date();

export const describePost = (caller: Caller, post: FeedPost) => {
  const { _id, authorId, createdAt, updatedAt, ...content } = post;
  const { building, user } = caller;
  return {
    ...content,
    _id,
    schedule: post.schedule && { ...post.schedule, scheduleDate: Date.parse(post.schedule.scheduleDate) },
    pinned: user.condos.some((condoId) => building.get(feedPins, condoId)?.postId === _id),
    createdBy: authorId,
    createdByUser: findUser(building, authorId),
    createdAt: createdAt.toISOString(),
    postedAt: post.schedule?.scheduleDate ?? createdAt.toISOString(),
    updatedAt: updatedAt.toISOString(),
    postMetrics: describeViews(building, _id),
    commentsCount: countComments(building, 'kesu', _id),
    like: describeReactions(caller, 'kesu', _id),
  };
};

const canSee = (caller: Caller, post: FeedPost, condoId: string) =>
  post.condoIds.includes(condoId) &&
  hasRight(caller, condoId, 'kesu.see') &&
  (isPublished(post) || hasRight(caller, condoId, 'kesu.addAnnouncement'));

/** In any of the caller's buildings. */
export const canSeeSomewhere = (caller: Caller, post: FeedPost) =>
  caller.user.condos.some((condoId) => canSee(caller, post, condoId));

/** The newest first. */
export const postsIn = (caller: Caller, condoIds: string[]) =>
  caller.building
    .list(feedPosts)
    .filter((post) => condoIds.some((condoId) => canSee(caller, post, condoId)))
    .sort(newestFirst);

export const findPost = (caller: Caller, condoId: string, postId: string) => {
  const post = caller.building.get(feedPosts, postId);
  if (!post || !canSee(caller, post, condoId)) throw refusal('NOT_FOUND', 'No such post');
  return post;
};
