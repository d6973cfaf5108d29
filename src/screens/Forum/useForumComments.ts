import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { Alerts, showToast } from '~/components/alerts';
import type { ThreadMessage } from '~/components/PvMessageList';
import { toCondoClock } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import { type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { getErrorText } from '~/server/errorText';
import { useRawCollection } from '~/server/meteor';
import { t } from '~/translations';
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
  const [saving, setSaving] = useState(false);
  const stored = useRawCollection('forumCommentPosts');
  const comments = useMemo(() => {
    const dated = Object.values(stored).map((comment) => ({
      ...comment,
      createdAt: toCondoClock(comment.createdAt, condoId),
      updatedAt: toCondoClock(comment.updatedAt, condoId),
    }));
    return Object.fromEntries(dated.map((comment) => [comment._id, comment]));
  }, [stored, condoId]);

  const deleteReply = async (commentId: string) => {
    try {
      await forumService.removeForumReply({ commentId, postId, condoId });
      StatsService.removeRecord(commentRecord, commentId);
    } catch (error) {
      showToast({ type: 'error', text: getErrorText(error) });
    }
  };

  const send = async (comment: string, filesId: Awaited<ReturnType<typeof storeFiles>>, commentId?: string) => {
    if (commentId) return forumService.editForumReply({ condoId, commentId, newEdit: comment, filesId });
    const reply = { postId, comment, commentDate: Date.now(), filesId };
    const targetId = await forumService.createForumReply(reply, condoId);
    void StatsService.addRecord(commentRecord, { tags: { objectLabel: comment, targetId } });
  };

  /** Answers whether the comment is on the server; else the thread gives it back. */
  const postReply = async (text: string, kept: StoredEntry[], picked: PickedFile[], commentId?: string) => {
    Keyboard.dismiss();
    const files = [...kept, ...picked];
    if (!text.trim() && files.length === 0) {
      if (commentId) await deleteReply(commentId);
      return true;
    }
    setSaving(true);
    try {
      const filesId = await storeFiles('forum', files, { condoId });
      if (!text.trim() && filesId.length === 0) return false; // the user knows which files failed
      await send(text, filesId, commentId);
      return true;
    } catch (error) {
      Alerts.alert(t('MSG_POST_ERROR_TITLE'), getErrorText(error, t('MSG_POST_ERROR_TEXT')));
      return false;
    } finally {
      setSaving(false);
    }
  };

  return { comments, saving, postReply, deleteReply };
};
