/*
 * Gathers a conversation, its people, its building and the user's rights for the screen that shows
 * it. The building comes first, since the permissions are asked for its id; those rights then go
 * through canWrite together with the target. It also serves a conversation that doesn't exist yet,
 * from the building and target given by the caller.
 */
import { useMemo } from 'react';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { useCollection, useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import type { ConversationTarget } from './conversation';
import { getConversationView, getTarget } from './conversationHelpers';
import { canWrite } from './conversationRules';

interface Opening {
  conversationId?: string;
  /** The building of a conversation that is still to be started. */
  condoId?: string | null;
  /**
   * Counts only for the right to write, and only as long as no conversation is known.
   */
  target?: ConversationTarget;
  isPrivate?: boolean;
}

/** What the device knows of a conversation, and what the user may do in it. */
export const useConversation = ({ conversationId, condoId: givenCondoId, target, isPrivate }: Opening) => {
  usePublication(conversationId && 'conversation-detail', conversationId);
  const conversation = useOneFromCollection('conversations', { _id: conversationId ?? '' });
  const users = useRawCollection('users');
  const typing = useCollection('IsTyping', { conversationId: conversationId ?? '' });
  // A known conversation's own building goes before the given one.
  const condo = useCondo(conversation?.condoId ?? givenCondoId ?? undefined);
  const { _id: userId, role, blockedBy, blockedUsers } = useUser();

  const isManager = role === 'manager';
  // Undefined without a conversation, so that the given target can take its place below. For a
  // known one 'Gardien' becomes 'occupant'; for one still to be started it stays 'Gardien', which
  // gives an occupant no right to write.
  const normalTarget = conversation && getTarget(conversation.target);
  const canReplyAsManager = usePermission('messenger.writeAllMsgEnterprise', condo.id);
  const writeToResident = usePermission('messenger.writeToResident', condo.id);
  const writeToManager = usePermission('messenger.writeToManager', condo.id);
  const canDelete = usePermission('messenger.delete', condo.id);
  const canEdit = usePermission('messenger.edit', condo.id);

  // Rebuilt only when the conversation, the people or the private flag change, so the view keeps
  // its identity between other renders.
  const view = useMemo(() => {
    if (!conversation) return undefined;
    // The bot goes before the stored target, so that labels name it.
    const shownTarget: ConversationTarget = conversation.isFromChatBot ? 'bot' : getTarget(conversation.target);
    return { ...getConversationView(conversation, users), target: shownTarget, isPrivate };
  }, [conversation, users, isPrivate]);

  // Ids, including those of people the device doesn't know, whom the view's participants leave
  // out. Blocking is therefore checked for them too.
  const others = conversation?.participants?.filter((id) => id !== userId) ?? [];
  return {
    conversation,
    view,
    users,
    condo,
    isManager,
    others,
    isEnabled: !others.some((id) => blockedBy?.includes(id)),
    isBlockedByMe: others.some((id) => blockedUsers?.includes(id)),
    peopleTyping: typing.flatMap((one) => users[one.userId] ?? []),
    rights: {
      canDelete,
      canEdit,
      canReplyAsManager,
      canWrite: canWrite({
        isManager,
        target: normalTarget ?? target,
        isGlobal: conversation?.global,
        canReplyAsManager,
        writeToResident,
        writeToManager,
      }),
    },
  };
};
