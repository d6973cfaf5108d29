import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { toCondoClock } from '~/core/buildings';
import { type AttachmentReference, type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { getErrorText, tellFailure } from '~/server/errorText';
import { useRawCollection } from '~/server/meteor';
import type { CollectionName, Collections } from '~/server/meteor/documents';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import type { ThreadMessage } from './types';

type ThreadCollection = {
  [Name in CollectionName]: Collections[Name] extends ThreadMessage ? Name : never;
}[CollectionName];

interface CommentsSource {
  /** The client collection that has them. */
  collection: ThreadCollection;
  condoId: string;
  /** Under which their files are stored. */
  section: string;
  /** Sends a new comment, or changes the one whose id is given. */
  send: (text: string, files: AttachmentReference[], commentId?: string) => Promise<unknown>;
  remove: (commentId: string) => Promise<unknown>;
  /** A comment that is edited down to nothing is removed; otherwise it stays as it was. */
  removesEmptied?: boolean;
}

/** The comments of a post for its `PvMessageList`, with what writes and deletes them and tells the user of a failure. */
export const useComments = (source: CommentsSource) => {
  const { collection, condoId, section, send, remove, removesEmptied } = source;
  const [saving, setSaving] = useState(false);
  const stored = useRawCollection(collection);
  const comments = useMemo(() => {
    const dated = Object.values(stored).map((comment): [string, ThreadMessage] => [
      comment._id,
      {
        ...comment,
        createdAt: toCondoClock(comment.createdAt, condoId),
        updatedAt: toCondoClock(comment.updatedAt, condoId),
      },
    ]);
    return Object.fromEntries(dated);
  }, [stored, condoId]);

  const deleteReply = async (commentId: string) => {
    try {
      await remove(commentId);
    } catch (error) {
      tellFailure(error);
    }
  };

  /** Answers whether the comment is on the server; else the thread gives it back. */
  const postReply = async (text: string, kept: StoredEntry[], picked: PickedFile[], commentId?: string) => {
    Keyboard.dismiss();
    const files = [...kept, ...picked];
    if (!text.trim() && files.length === 0) {
      if (!commentId || !removesEmptied) return false;
      await deleteReply(commentId);
      return true;
    }
    setSaving(true);
    try {
      const references = await storeFiles(section, files, { condoId });
      if (!text.trim() && references.length === 0) return false; // the user knows which files failed
      await send(text, references, commentId);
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
