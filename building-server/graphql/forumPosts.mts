import { type ForumPost, forumPosts, type Poll } from '../building/forum.mts';
import { idOf } from '../building/ids.mts';
import { userGroups } from '../building/userGroups.mts';
import { viewId, views } from '../building/views.mts';
import { type Caller, hasRight, refusal } from './caller.mts';
import { countComments, describeReactions, describeViews, findUser } from './describe.mts';

export const isFinished = ({ endDate }: Poll) => endDate !== null && endDate <= new Date();

const describePoll = (postId: string, poll: Poll, userId: string) => {
  const votes = Object.values(poll.votes).flat();
  const votesCount = poll.inputs.map((_, option) => votes.filter((vote) => vote === option).length);
  return {
    _id: idOf(`poll ${postId}`),
    endDate: poll.endDate?.toISOString(),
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

export const canSee = (caller: Caller, { condoId, authorId, visibleToUserGroups }: ForumPost) => {
  const { building, user } = caller;
  if (!hasRight(caller, condoId, 'forum.seeSubject')) return false;
  const isMember = (groupId: string) => building.get(userGroups, groupId)?.memberIds.includes(user._id);
  return (
    authorId === user._id ||
    user.role === 'manager' ||
    visibleToUserGroups.length === 0 ||
    visibleToUserGroups.some(isMember)
  );
};

export const findPost = (caller: Caller, postId: string) => {
  const post = caller.building.get(forumPosts, postId);
  if (!post || !canSee(caller, post)) throw refusal('NOT_FOUND', 'No such post');
  return post;
};
