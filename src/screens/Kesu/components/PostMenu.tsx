/*
 * Turns the user's rights on a post into the entries of an action sheet and reports the chosen one
 * through onAction. Both deletions ask for confirmation first. Nothing is carried out here, so the
 * parent has to handle every PostAction.
 */
import { useRef } from 'react';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import type { CondoId } from '~/core/buildings';
import { t } from '~/translations';
import { isInSeveralBuildings, isPublished, type KesuPost } from '../kesuPost';
import { usePostRights } from '../postRights';

export type PostAction = 'edit' | 'pin' | 'report' | 'delete' | 'delete-all';

interface PostMenuProps {
  post: KesuPost;
  /** Where the post is read; the selected building without it. */
  condoId?: CondoId;
  canPin?: boolean;
  isPinned?: boolean;
  /** Deletions have been confirmed by then. */
  onAction: (action: PostAction) => void;
}

/**
 * The widest deletion is asked about first, then the removal of a post in several buildings from
 * just one, then that of an ordinary post. The tuples let the caller spread title and detail into
 * the dialog's first two arguments.
 */
const getQuestion = (post: KesuPost, isEverywhere: boolean) => {
  if (isEverywhere) return [t('DELETE_POST_MULTI'), t('DELETE_POST_DETAIL_MULTI')] as const;
  if (isInSeveralBuildings(post)) return [t('DELETE_POST_SINGLE'), t('DELETE_POST_DETAIL_SINGLE')] as const;
  return [t('DELETE_POST'), t('DELETE_POST_DETAIL')] as const;
};

/** The button that opens what the user may do with a post; nothing where that is nothing. */
export const PostMenu = ({ post, condoId, canPin, isPinned, onAction }: PostMenuProps) => {
  const sheet = useRef<{ showSelector(): void }>(null);
  const { canEdit, canReport, canDelete, canDeleteEverywhere } = usePostRights(post, condoId);
  // Gives back a handler, so building the list opens no dialog; onAction runs only from the
  // dialog's callback.
  const confirmDeletion = (isEverywhere: boolean) => () =>
    Alerts.confirmLoss(...getQuestion(post, isEverywhere), t('DELETE'), () =>
      onAction(isEverywhere ? 'delete-all' : 'delete'),
    );
  // A missing right leaves a falsy entry, which the filter drops. The deletions must stay last,
  // because they are marked by position below.
  const actions = [
    canEdit && { label: t('EDIT'), action: () => onAction('edit') },
    canPin && isPublished(post) && { label: t(isPinned ? 'UNPIN__POST' : 'PIN__POST'), action: () => onAction('pin') },
    canReport && { label: t('FEED_QA_INCIDENT'), action: () => onAction('report') },
    canDelete && {
      label: t(canDeleteEverywhere ? 'FEED__DELETE_POST_SINGLE' : 'DELETE'),
      action: confirmDeletion(false),
    },
    canDeleteEverywhere && { label: t('FEED__DELETE_POST_MULTIPLE'), action: confirmDeletion(true) },
  ].filter(Boolean);
  if (actions.length === 0) return null;

  const { length } = actions;
  // Positions count from one here. With edit, report and both deletions, length is 4 and the
  // marked entries are 3 and 4; with edit and a single deletion, only 2 is marked.
  const deletions = canDeleteEverywhere ? [length - 1, length] : [length];
  return (
    <>
      <PvImageTouchable
        name="more"
        onPress={() => sheet.current?.showSelector()}
        aria-label={t('MORE_OPTIONS')}
        testID="post.more"
      />
      <DovraActionSheet
        ref={sheet}
        title={t('FEED__CHOOSE_ACTION')}
        actions={actions}
        destructiveButtonIndex={canDelete ? deletions : undefined}
      />
    </>
  );
};
