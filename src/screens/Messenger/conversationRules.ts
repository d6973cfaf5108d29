import type { ConversationMessage } from './conversation';
import { notSameDay } from './messageDateHelpers';

interface WriteRights {
  /** The managers' own right for all conversations of the building. */
  canReplyAsManager: boolean;
  writeToResident: boolean;
  writeToManager: boolean;
}

interface Writer extends WriteRights {
  isManager: boolean;
  /** The normalised one of a conversation; as it was given for one that is still to be started. */
  target?: string;
  isGlobal?: boolean;
}

export const canWrite = ({ isManager, target, isGlobal, ...rights }: Writer) => {
  if (!target) return false;
  const canWriteToOccupants = target === 'occupant' && rights.writeToResident;
  if (isManager) return rights.canReplyAsManager || Boolean(isGlobal) || canWriteToOccupants;
  return canWriteToOccupants || (target === 'manager' && rights.writeToManager);
};

interface Situation {
  isManager: boolean;
  canReplyAsManager: boolean;
  /** Nobody in the conversation has blocked the user. */
  isEnabled: boolean;
  /** The user has blocked somebody in it. */
  isBlockedByMe: boolean;
  isBot: boolean;
  isRequest: boolean;
  toManager: boolean;
  isPrivate: boolean;
  /** Beside the user. */
  otherCount: number;
}

export type ConversationOption = 'add' | 'rename' | 'block' | 'unblock';

/** What the user can do with a conversation, in the order of the menu. */
export const getConversationOptions = (situation: Situation): ConversationOption[] => {
  const { isManager, canReplyAsManager, isEnabled, isBlockedByMe, isBot, isRequest, otherCount } = situation;
  const isGroup = otherCount > 1;
  const canAdd = isEnabled && !isBlockedByMe && !isBot && (!isManager || canReplyAsManager);
  const canBlock =
    otherCount === 1 && isEnabled && !isBot && (!isManager || (situation.toManager && situation.isPrivate));
  return [
    ...(canAdd ? (['add'] as const) : []),
    ...(isGroup && !isRequest ? (['rename'] as const) : []),
    ...(canBlock ? ([isBlockedByMe ? 'unblock' : 'block'] as const) : []),
  ];
};

export const hasContent = (message?: ConversationMessage) => Boolean(message?.text || message?.attachments?.length);

/** Messages that one person wrote within a minute belong together: only the last one shows who and when. */
const groupTime = 60_000;

export const endsGroup = (message: ConversationMessage, newer?: ConversationMessage) =>
  !newer ||
  newer.userId !== message.userId ||
  notSameDay(message, newer) ||
  Number(newer.createdAt) - Number(message.createdAt) > groupTime;

/** How a message is drawn. */
export const getRowKind = ({ type, text, attachments }: ConversationMessage) => {
  if (type === 'isIncidentAutoReplay') return 'automaticReply';
  return text || attachments ? 'bubble' : 'joined';
};
