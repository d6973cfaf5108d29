import { useState } from 'react';
import { usePermission, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { createCommentSender } from '~/server/commentsService';
import { blameChange, tellFailure, tellUnsent } from '~/server/errorText';
import { isRefusal } from '~/server/failures';
import { getUnsent } from '~/server/sendOnce';
import { t } from '~/translations';
import { requestCenterService } from './requestCenterService';
import type { Channel } from './ticketConversation';
import { RequestCenterStatus, type RequestCenterTicket } from './ticketRules';
import { refresh } from './useConversation';

/** Answers a ticket and moves it on. Its building's rights count, not the selected one's. */
export const useTicketActions = ({ _id: ticketId, status, ...ticket }: RequestCenterTicket) => {
  const condoId = ticket.condoId ?? '';
  const isManager = useUser().role === 'manager';
  const canManage = usePermission('requestCenter.manageTickets', condoId);
  const { isBusy, attempt } = useAttempt();
  const [runningPosts, setRunningPosts] = useState(0);
  const [comment] = useState(() => createCommentSender('requestCenter'));

  const changeStatus = async (value: number) => {
    try {
      await requestCenterService.updateRequestTicketStatus(condoId, ticketId, value);
    } catch (error) {
      const renewed = requestCenterService.renewTicket(condoId, ticketId); // others may have changed it
      const now = isRefusal(error) ? await renewed : undefined;
      tellFailure(blameChange(error, now && now.status?.value !== status?.value));
    }
    await refresh();
  };

  /** A manager's first word opens the ticket, unless a colleague was quicker. */
  const openTicket = async () => {
    const current = await requestCenterService.renewTicket(condoId, ticketId);
    await (current?.status?.value === RequestCenterStatus.NEW ? changeStatus(RequestCenterStatus.OPEN) : refresh());
  };

  /** Answers whether the comment is on the server; else the input gets it back. */
  const postComment = async (text: string, kept: StoredEntry[], picked: PickedFile[], channel: Channel) => {
    setRunningPosts((count) => count + 1);
    try {
      const attachments = await storeFiles('incident', [...kept, ...picked], { condoId });
      if (!text && attachments.length === 0) return false; // the user knows which files failed
      const isNew = status?.value === RequestCenterStatus.NEW;
      const goOn = isNew && isManager && canManage ? openTicket : refresh;
      await comment({ condoId, postId: ticketId, text, channel, attachments }, () => void goOn());
      await goOn();
      return true;
    } catch (error) {
      tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
      return getUnsent(error);
    } finally {
      setRunningPosts((count) => count - 1);
    }
  };

  return {
    canManage,
    canWrite: isManager || status?.value !== RequestCenterStatus.ARCHIVED,
    updateStatus: (value: number) => attempt(() => changeStatus(value)),
    isChangingStatus: isBusy,
    postComment,
    isPosting: runningPosts > 0,
  };
};
