/*
 * Connects one forum post to the shared comment list. The thread names the subscription and its
 * parameter, while the callbacks send edits, additions and removals through forumService.
 * Additions and removals are also reported to the statistics, after the server call has succeeded.
 */
import { type ThreadMessage, useComments } from '~/components/PvMessageList';
import { StatsService } from '~/core/reports';
import type { ForumPost } from './forumRules';
import { forumService } from './forumService';

declare module '~/server/meteor/documents' {
  interface Collections {
    forumCommentPosts: ThreadMessage;
  }
}

const commentRecord = 'forum.commentPost';

/** The comments of a post, with what writes and deletes them. */
export const useForumComments = (post: ForumPost) => {
  const { _id: postId } = post;
  const condoId = post.condoId ?? '';
  const thread = { subscription: 'forum-comments', queryParam: postId, queryParamName: 'postId' };
  const comments = useComments({
    thread,
    collection: 'forumCommentPosts',
    condoId,
    section: 'forum',
    removesEmptied: true,
    edit: (commentId, newEdit, filesId) => forumService.editForumReply({ condoId, commentId, newEdit, filesId }),
    async create(comment, filesId) {
      const reply = { postId, comment, commentDate: Date.now(), filesId };
      // The statistic needs the id that the server gives, so it has to wait for this call. If the
      // call rejects, nothing is recorded and the error goes on to useComments.
      const targetId = await forumService.createForumReply(reply, condoId);
      void StatsService.addRecord(commentRecord, { tags: { objectLabel: comment, targetId } });
    },
    async remove(commentId) {
      await forumService.removeForumReply({ commentId, postId, condoId });
      StatsService.removeRecord(commentRecord, commentId);
    },
  });
  return { thread, ...comments };
};
