import type { ThreadMessage } from './types';

/**
 * Decides about one of the user's own messages: with its place among those shown, and whether it is the last or the
 * first own one of them.
 */
export type OwnMessageRule = (
  message: ThreadMessage,
  position: number,
  isMostRecentOwn: boolean,
  isFirstOwn: boolean,
) => { canEdit: boolean; canDelete: boolean };

export interface MessageRights {
  canEditMessage?: boolean;
  canDeleteOwnMessage?: boolean | OwnMessageRule;
  /** Of anybody. */
  canDeleteMessage?: boolean;
}

interface Situation {
  userId: string | undefined;
  canWrite: boolean;
  /** The messages shown, in their order. */
  shown: readonly ThreadMessage[];
}

const applyRule = (rule: OwnMessageRule, message: ThreadMessage, { userId, shown }: Situation) => {
  const isOwn = (other: ThreadMessage) => other.userId === userId;
  const [last, first] = [shown.findLast(isOwn), shown.find(isOwn)];
  const position = shown.findIndex(({ _id }) => _id === message._id);
  return rule(message, position, last?._id === message._id, first?._id === message._id);
};

/** What the user may do with a message. */
export const getAllowedActions = (message: ThreadMessage, rights: MessageRights, situation: Situation) => {
  const { canEditMessage, canDeleteOwnMessage, canDeleteMessage } = rights;
  const isOwn = message.userId === situation.userId;
  const own =
    typeof canDeleteOwnMessage === 'function' && isOwn
      ? applyRule(canDeleteOwnMessage, message, situation)
      : { canEdit: true, canDelete: Boolean(canDeleteOwnMessage) };
  return {
    canCopy: Boolean(message.text),
    canEdit: Boolean(canEditMessage && situation.canWrite && isOwn && own.canEdit),
    canDelete: Boolean(situation.canWrite && ((isOwn && own.canDelete) || canDeleteMessage)),
  };
};
