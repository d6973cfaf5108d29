import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { toCondoClock } from '~/core/buildings';
import {
  type AttachmentReference,
  type FileSection,
  type PickedFile,
  type StoredEntry,
  storeFiles,
} from '~/server/attachments';
import { tellFailure, tellUnsent } from '~/server/errorText';
import { Meteor, useRawCollection } from '~/server/meteor';
import type { CollectionName, Collections } from '~/server/meteor/documents';
import { type PagerParameters, readNewest } from '~/server/pagedPublications';
import { createMessageSender, getUnsent, sendChange, sendDeletion } from '~/server/sendOnce';
import { t } from '~/translations';
import type { ThreadMessage } from './types';

type ThreadCollection = {
  [Name in CollectionName]: Collections[Name] extends ThreadMessage ? Name : never;
}[CollectionName];

interface CommentsSource {
  /** The publication that gives them, as for `PvMessageList`. */
  thread: Pick<PagerParameters, 'subscription' | 'queryParam' | 'queryParamName'>;
  /** The client collection that has them. */
  collection: ThreadCollection;
  condoId: string;
  /** Under which their files are stored. */
  section: FileSection;
  create: (text: string, files: AttachmentReference[]) => Promise<unknown>;
  edit: (commentId: string, text: string, files: AttachmentReference[]) => Promise<unknown>;
  remove: (commentId: string) => Promise<unknown>;
  /** A comment that is edited down to nothing is removed; otherwise it stays as it was. */
  removesEmptied?: boolean;
}

/** The comments of a post for its `PvMessageList`, with what writes and deletes them and tells the user of a failure. */
export const useComments = (source: CommentsSource) => {
  const { thread, collection, condoId, section, create, edit, remove, removesEmptied } = source;
  const [saving, setSaving] = useState(false);
  const [sendOnce] = useState(createMessageSender<unknown>);
  const stored = useRawCollection(collection);
  const comments = useMemo(() => {
    const dated = Object.values<ThreadMessage>(stored).map((comment): [string, ThreadMessage] => [
      comment._id,
      {
        ...comment,
        createdAt: comment.createdAt && toCondoClock(comment.createdAt, condoId),
        updatedAt: comment.updatedAt && toCondoClock(comment.updatedAt, condoId),
      },
    ]);
    return Object.fromEntries(dated);
  }, [stored, condoId]);

  const findComment = async (commentId: string) => {
    await readNewest(collection, { ...thread, pageSize: 1 }); // what runs already is published before it
    return Meteor.rawCollection(collection)[commentId];
  };

  const deleteReply = async (commentId: string) => {
    try {
      await sendDeletion(
        () => remove(commentId),
        () => findComment(commentId),
      );
    } catch (error) {
      tellFailure(error);
    }
  };

  const findOwn = async (text: string, fileCount: number) => {
    const newest: ThreadMessage[] = await readNewest(collection, { ...thread, pageSize: 10 });
    return newest
      .filter((comment) => comment.userId === Meteor.userId && (comment.text ?? '') === text)
      .filter(({ attachments = [] }) => attachments.length === fileCount);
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
      if (commentId) await sendChange(() => edit(commentId, text, references));
      else {
        await sendOnce({
          choice: [text, picked],
          send: () => create(text, references),
          look: () => findOwn(text, references.length),
          known: () => Object.keys(Meteor.rawCollection(collection)),
        });
      }
      return true;
    } catch (error) {
      tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
      return getUnsent(error);
    } finally {
      setSaving(false);
    }
  };

  return { comments, saving, postReply, deleteReply };
};
