import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { usePermission, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { type PickedFile, type StoredEntry, storeFiles } from '~/server/attachments';
import { postAcomment } from '~/server/commentsService';
import { getErrorText, tellFailure } from '~/server/errorText';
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

  const changeStatus = async (value: number) => {
    try {
      await requestCenterService.updateRequestTicketStatus(condoId, ticketId, value);
    } catch (error) {
      tellFailure(error);
      void requestCenterService.renewTicket(condoId, ticketId); // others may have changed it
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
      const files = await storeFiles('incident', [...kept, ...picked], { condoId });
      if (!text && files.length === 0) return false; // the user knows which files failed
      await postAcomment('requestCenter', condoId, ticketId, text, channel, files);
      const isNew = status?.value === RequestCenterStatus.NEW;
      await (isNew && isManager && canManage ? openTicket() : refresh());
      return true;
    } catch (error) {
      Alerts.alert(t('MSG_POST_ERROR_TITLE'), getErrorText(error, t('MSG_POST_ERROR_TEXT')));
      return false;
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
