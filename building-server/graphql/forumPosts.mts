/*
 * Turns forum posts into what the application is sent, seen from one caller: the selected options,
 * the reactions and the unread mark depend on who asks. findPost applies the rule on visibility,
 * which describePost takes as already met.
 */
import { idOf } from '../building/ids.mts';
import { canSeePost, type ForumPost, forumPosts, type Poll } from '../building/posts/forum.mts';
import { viewId, views } from '../building/views.mts';
import { type Caller, refusal } from './caller.mts';
import { countComments, describeReactions, describeViews, findUser } from './describe.mts';

/**
 * A poll without an end never finishes, and one that ends at this very moment already has.
 */
export const isFinished = ({ endDate }: Poll) => endDate !== null && endDate <= new Date();

const describePoll = (postId: string, poll: Poll, userId: string) => {
  // Votes are kept per user as lists of option indices. With three inputs, { a: [0, 2], b: [2] }
  // flattens to [0, 2, 2], which gives the counts [1, 0, 2] and the progress [1/3, 0, 2/3].
  // Progress is thus a share of the votes, not of the voters, and stays 0 without votes, where the
  // division would give NaN.
  const votes = Object.values(poll.votes).flat();
  const votesCount = poll.inputs.map((_, option) => votes.filter((vote) => vote === option).length);
  return {
    _id: idOf(`poll ${postId}`),
    endDate: poll.endDate?.getTime(),
    inputs: poll.inputs,
    votesCount,
    progress: votesCount.map((count) => (votes.length > 0 ? count / votes.length : 0)),
    canAddOptions: poll.othersCanAddOptions,
    canSelectManyOptions: poll.canSelectManyOptions,
    selectedOptions: poll.votes[userId] ?? [],
    isFinished: isFinished(poll),
  };
};

export const describePost = (caller: Caller, post: ForumPost) => {
  // A post is unread as long as no view is stored for this post and this user together.
  const { building, user } = caller;
  return {
    _id: post._id,
    condoId: post.condoId,
    type: post.poll ? 'poll' : 'post',
    message: post.message,
    pinned: post.pinned,
    attachments: post.attachments,
    createdAt: post.createdAt.toISOString(),
    editedAt: post.editedAt?.toISOString(),
    updatedAt: (post.editedAt ?? post.createdAt).toISOString(),
    isVisibleToSelectedUserGroups: post.visibleToUserGroups.length > 0,
    visibleToUserGroups: post.visibleToUserGroups,
    createdBy: findUser(building, post.authorId),
    poll: post.poll && describePoll(post._id, post.poll, user._id),
    comments: { count: countComments(building, 'forum', post._id) },
    like: describeReactions(caller, 'forum', post._id),
    follow: {
      _id: idOf(`follow ${post._id}`),
      viewsCount: describeViews(building, post._id).totalViews,
      followCount: 0,
      following: false,
      unread: !building.get(views, viewId(post._id, user._id)),
    },
  };
};

export const findPost = (caller: Caller, postId: string) => {
  const post = caller.building.get(forumPosts, postId);
  // The refusal is the same whether the post is missing or hidden from the caller.
  if (!post || !canSeePost(caller, post)) throw refusal('NOT_FOUND', 'No such post');
  return post;
};

/** What a notification about a post says to the application. */
export const notificationOf = ({ _id: postId, condoId, poll }: ForumPost) => ({
  type: 'forum',
  typePost: poll ? 'poll' : 'post',
  postId,
  condoId,
});

/** Who says what, in a line without its markdown. */
export const summaryOf = ({ user: { profile } }: Caller, written: string) =>
  `${profile.firstname}: ${written.replaceAll('__', '').trim()}`;
