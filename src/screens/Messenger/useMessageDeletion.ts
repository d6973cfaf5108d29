import { useEffect, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { popScreen } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { removeMessage } from '~/server/messengerService';
import { useRawCollection } from '~/server/meteor';
import type { IndexEntry } from '~/server/pagedPublications';
import { t } from '~/translations';
import { hasContent } from './conversationRules';

/** Deletes messages after asking; a conversation with nothing left in it closes. */
export const useMessageDeletion = (componentId: string, conversationId = '') => {
  const messages = useRawCollection('conversation-messages');
  const [entries, setEntries] = useState<readonly IndexEntry[]>([]);
  const [deletedId, setDeletedId] = useState<string>();

  const remove = async (messageId: string) => {
    setDeletedId(messageId);
    try {
      await removeMessage(messageId, conversationId);
    } catch (error) {
      setDeletedId(undefined);
      tellFailure(error);
    }
  };

  useEffect(() => {
    if (!deletedId || entries.some(({ itemId }) => itemId === deletedId)) return;
    setDeletedId(undefined);
    // One that is still on its way may say something.
    const mayHaveContent = ({ itemId }: IndexEntry) => !messages[itemId] || hasContent(messages[itemId]);
    if (!entries.some(mayHaveContent)) void popScreen(componentId);
  }, [deletedId, entries]);

  return {
    askDeletion: (messageId: string) =>
      Alerts.confirmLoss(t('CONFIRM'), t('DELETE_POST_CONFIRM_MESSAGE'), t('OK'), () => void remove(messageId)),
    /** Is told which messages the thread has. */
    followThread: setEntries,
  };
};
