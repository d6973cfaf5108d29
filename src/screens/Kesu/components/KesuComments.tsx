import { type ReactElement, type Ref, useCallback, useMemo, useRef, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { checkUserHasRight } from '~/core/buildings';
import { type CommentFragment, useGetCommentsQuery } from '~/graphql';
import { copyText } from '~/platform/clipboard';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { getCommentActions } from '../commentRules';
import { isPublished, type KesuPost } from '../kesuPost';
import { openReport } from '../openReport';
import { useKesuComments } from '../useKesuComments';
import { CommentContent } from './CommentContent';
import { PvGqlMessageList } from './PvGqlMessageList';

interface KesuCommentsProps {
  kesuPost: KesuPost;
  /** Where the post is read: each building has a thread of its own. */
  condoId: string;
  refetchPost: () => void;
  inputRef?: Ref<{ focus(): void }>;
  /** The post itself. */
  children: ReactElement;
}

/** A post with its comments, and what the user may do with each. */
export const KesuComments = ({ kesuPost, condoId, refetchPost, inputRef, children }: KesuCommentsProps) => {
  const { _id: postId, isCommentable } = kesuPost;
  const isLive = isPublished(kesuPost);
  const comments = useKesuComments({ postId, condoId, refetchPost });
  const { deletedIds } = comments;
  const sheet = useRef<{ showSelector(): void }>(null);
  const [selected, setSelected] = useState<CommentFragment>();
  // The same for as long as the thread is there, so that rows are drawn for their own changes only.
  const openActionSheet = useCallback((comment: CommentFragment) => {
    setSelected(comment);
    sheet.current?.showSelector();
  }, []);
  const searchBy = useMemo(() => ({ condoId }), [condoId]);

  const getActions = (comment: CommentFragment) => {
    const isOwn = comment.createdById === Meteor.userId;
    const canDeleteAny = checkUserHasRight('kesu.delete', undefined, condoId);
    const { canEdit, canReport, canDelete } = getCommentActions({ isOwn, isLive, canDeleteAny });
    const confirmDeletion = () =>
      Alerts.confirmLoss(
        t('DELETE_COMMENT'),
        t('DELETE_COMMENT_DETAIL'),
        t('DELETE'),
        () => void comments.remove(comment),
      );
    return [
      canEdit && { label: t('EDIT'), action: () => comments.edit(comment) },
      { label: t('COPY'), action: () => copyText(comment.text ?? '') },
      canReport && { label: t('FEED_QA_INCIDENT'), action: () => openReport('comment', comment._id) },
      canDelete && { label: t('DELETE'), action: confirmDeletion },
    ];
  };

  return (
    <>
      <PvGqlMessageList<CommentFragment>
        inputRef={inputRef}
        pager={useGetCommentsQuery}
        params={{ condoId, postId, channels: ['public'], module: 'kesu', searchBy }}
        searchBy={searchBy}
        extraData={deletedIds}
        renderItem={({ item }) => (
          <CommentContent comment={item} isDeleted={deletedIds.includes(item._id)} openActionSheet={openActionSheet} />
        )}
        isCommentable={Boolean(isCommentable) && checkUserHasRight('kesu.comment', undefined, condoId)}
        editable={isLive}
        edited={comments.edited}
        thread={`${condoId} ${postId}`}
        onReset={comments.endEdit}
        onSubmit={comments.submit}
      >
        {children}
      </PvGqlMessageList>
      <DovraActionSheet ref={sheet} actions={selected && getActions(selected)} />
    </>
  );
};
