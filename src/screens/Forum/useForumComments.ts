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
  return useComments({
    collection: 'forumCommentPosts',
    condoId,
    section: 'forum',
    removesEmptied: true,
    async send(comment, filesId, commentId) {
      if (commentId) return forumService.editForumReply({ condoId, commentId, newEdit: comment, filesId });
      const reply = { postId, comment, commentDate: Date.now(), filesId };
      const targetId = await forumService.createForumReply(reply, condoId);
      void StatsService.addRecord(commentRecord, { tags: { objectLabel: comment, targetId } });
    },
    async remove(commentId) {
      await forumService.removeForumReply({ commentId, postId, condoId });
      StatsService.removeRecord(commentRecord, commentId);
    },
  });
};
