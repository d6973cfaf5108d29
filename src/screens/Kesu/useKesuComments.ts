import { useState } from 'react';
import { Keyboard } from 'react-native';
import { pagerRef } from '~/components/PvGqlFeedList';
import type { CommentFragment } from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { createCommenter, deleteComment, editComment } from './kesuService';

interface Discussed {
  postId: string;
  condoId: string;
  /** Reads the post again, which tells how many comments it has. */
  refetchPost: () => void;
}

/** What the user writes, mends and deletes under a post. */
export const useKesuComments = ({ postId, condoId, refetchPost }: Discussed) => {
  /** Their places stay, and say what was there. */
  const [deletedIds, setDeletedIds] = useState<readonly string[]>([]);
  const [edited, setEdited] = useState<CommentFragment>();
  const [comment] = useState(createCommenter);

  const remove = async ({ _id }: CommentFragment) => {
    setDeletedIds((ids) => [...ids, _id]);
    try {
      await deleteComment(_id);
      refetchPost();
    } catch (error) {
      setDeletedIds((ids) => ids.filter((id) => id !== _id));
      tellFailure(error);
    }
  };

  /** Rejects what the server refuses: the text stays where it was written, and belongs to the same comment. */
  const submit = async (text: string) => {
    Keyboard.dismiss();
    if (edited) {
      if (text !== edited.text) await editComment(edited._id, text);
      setEdited(undefined);
      pagerRef.refetch();
      return;
    }
    const { _id } = await comment({ postId, condoId, text });
    pagerRef.refetch();
    refetchPost();
    // At once, since older comments may come above it meanwhile.
    pagerRef.scrollToRow(_id, false);
  };

  return { deletedIds, edited, edit: setEdited, endEdit: () => setEdited(undefined), remove, submit };
};
