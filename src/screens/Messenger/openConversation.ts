import { pushScreen } from '~/navigation/operations';
import type { Conversation } from './conversation';

export interface RowTexts {
  title: string;
  subtitle: string;
}

/** Opens a conversation of a list, under the texts of its row until it is read. */
export const openConversation = (
  { _id: messageId, condoId, incidentId, isFromChatBot }: Conversation,
  texts: RowTexts,
  isPrivate = false,
) =>
  pushScreen({
    screen: 'messenger.conversation',
    ...texts,
    passProps: { messageId, condoId, incidentId, isPrivate, target: isFromChatBot ? 'bot' : null },
  });
