/*
 * Shows one conversation, either an existing one or one that its first message will start. An
 * existing one is subscribed to and awaited first, and its absence leads to the not-found page; a
 * new one is drawn at once. The inner component then joins the room's data and rights with the
 * message list, posting, deletion and the option sheet. When posting reports the id of a started
 * conversation, the same component carries on with it.
 */
import { useEffect, useState } from 'react';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvMessageList } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { markConversationAsVisited } from '~/server/messengerService';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { useNames } from '~/server/useNames';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ThreadRow } from './components/ThreadRow';
import { WelcomeView } from './components/WelcomeView';
import type { ConversationTarget } from './conversation';
import { getConversationSubtitle, getTargetLabel } from './conversationHelpers';
import { getConversationOptions } from './conversationRules';
import { useConversation } from './useConversation';
import { useConversationOptions } from './useConversationOptions';
import { useMessageDeletion } from './useMessageDeletion';
import { usePosting } from './usePosting';

interface ConversationProps
  extends Pick<ScreenProps, 'componentId' | 'push' | 'setNavTitle' | 'setNavSubtitle' | 'setButtons'> {
  /** Without it, the first message starts a conversation with `participants`. */
  messageId?: string;
  newConversation?: boolean;
  /**
   * Ids and user documents may be mixed; the documents are reduced to their ids before posting.
   */
  participants?: (string | UserDocument)[];
  target?: ConversationTarget | null;
  /** Opened from the managers' private tab, or with their message to chosen people. */
  isPrivate?: boolean;
  condoId?: string | null;
  incidentId?: string;
  type?: string;
}

/**
 * The first message of a request says what it is about: it stays as it is. The list is inverted, the newest message
 * first in it, so the last own one is the one that was written first.
 */
const keepsFirst = (_message: unknown, _place: number, isFirstWritten: boolean) => ({
  canEdit: !isFirstWritten,
  canDelete: !isFirstWritten,
});

/**
 * A failed call is swallowed, as a missed visit mark shouldn't disturb the reader or leave an
 * unhandled rejection.
 */
const markAsRead = (conversationId?: string) => {
  if (conversationId) markConversationAsVisited(conversationId).catch(() => undefined); // the next message does it again
};

/**
 * Used both under `Loaded` and directly for a new conversation, so `conversation` can be undefined
 * here and the code below has to allow for that.
 */
const Conversation = ({ messageId, participants = [], target, isPrivate = false, ...props }: ConversationProps) => {
  const { componentId, push, setNavTitle, setNavSubtitle, setButtons } = props;
  const [startedId, setStartedId] = useState<string>();
  // The opener's id wins. For a new conversation this stays undefined until `usePosting` calls
  // `onStarted`, which stores the id and makes the hooks below run with it.
  const conversationId = messageId ?? startedId;
  const room = useConversation({ conversationId, condoId: props.condoId, target: target ?? undefined, isPrivate });
  const { conversation, view, condo, others, users, rights, isEnabled, isBlockedByMe } = room;
  const condoId = condo.id ?? '';
  const messages = useRawCollection('conversation-messages');
  // Names are needed just for the subtitle of a conversation that doesn't exist yet; afterwards an
  // empty list is asked for and `view` supplies the subtitle.
  const names = useNames(conversation ? [] : participants, condoId);
  const people = participants.map((person) => (typeof person === 'string' ? person : person._id));
  const { askDeletion, followThread } = useMessageDeletion(componentId, conversationId);
  const onReply = usePosting({
    conversationId,
    incidentId: conversation?.incidentId,
    condoId,
    participants: people,
    target: target ?? undefined,
    onStarted: setStartedId,
    askDeletion,
  });

  const title = view && getTargetLabel(view);
  // Without a view, the names appear together or not at all: "Ann" and one still unresolved give a
  // blank subtitle, not half a list.
  const subtitle = view ? getConversationSubtitle(view) : names.every(Boolean) ? names.join(', ') : '';
  // The title is set only when there is one, so the bar keeps what it had while loading. The
  // subtitle is set even when blank, which clears an earlier one.
  useEffect(() => {
    if (title) setNavTitle(title);
    setNavSubtitle(subtitle);
  }, [title, subtitle]);
  const openedId = conversation?._id;
  // Depends on the id of the loaded document, not on the prop, so the visit is marked once the
  // conversation has arrived. The list marks it again for each new item it reports.
  useEffect(() => markAsRead(openedId), [openedId]);

  const isRequest = Boolean(conversation?.incidentType);
  // The sheet has no options until the conversation is there, because they are worked out from its
  // type, its target and the user's rights.
  const sheet = useConversationOptions({
    setButtons,
    conversation,
    others,
    options: conversation
      ? getConversationOptions({
          isManager: room.isManager,
          canReplyAsManager: rights.canReplyAsManager,
          isEnabled,
          isBlockedByMe,
          isBot: target === 'bot' || Boolean(conversation.isFromChatBot),
          isRequest,
          toManager: conversation.target === 'manager',
          isPrivate,
          otherCount: others.length,
        })
      : [],
  });

  // Decides both whether the input is shown and whether the messages' action sheet opens, so a
  // disabled or blocked conversation can be read but not answered.
  const canTakePart = isEnabled && !isBlockedByMe;
  // The list subscribes by `openedId`, while `newThread` names a conversation by building and
  // people: building "c1" with "u1" and "u2" gives "c1 u1 u2". Deleting takes the right first; in
  // a request `keepsFirst` then decides message by message, elsewhere `true` covers all own ones.
  // Authors' names are shown from two other people upwards.
  return (
    <PvPageContent border>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <PvMessageList
          subscription="conversation-messages"
          queryParam={openedId}
          queryParamName="messageId"
          condoId={condoId}
          pageSize={15}
          inverted
          comments={messages}
          watchCollections={['conversation-messages', 'users']}
          extraData={conversation}
          section="messenger"
          getCollectionIndexArray={followThread}
          onNewItem={() => markAsRead(openedId)}
          renderItem={({ item, onLongPress }) =>
            conversation ? (
              <ThreadRow
                {...{ item, messages, users, conversation, onLongPress, push }}
                showNames={others.length > 1}
              />
            ) : null
          }
          showInput={canTakePart}
          newThread={[condoId, ...people].join(' ')}
          canWriteMessage={rights.canWrite}
          inputPlaceholder={t('WRITE_A_MESSAGE')}
          takesEmptied
          trackTyping
          peopleTyping={room.peopleTyping}
          actionSheetBlocked={!canTakePart}
          canEditMessage={rights.canEdit}
          canDeleteOwnMessage={rights.canDelete && (isRequest ? keepsFirst : true)}
          onReply={onReply}
          onDelete={askDeletion}
        />
      </KeyboardPlace>
      <DovraActionSheet {...sheet} />
    </PvPageContent>
  );
};

/** One that there is already, as far as its opener knows. */
const KnownConversation = (props: ConversationProps) => {
  const publication = usePublication('conversation-detail', props.messageId);
  // Placed over the publication's own fields as `data`. A document still missing after a
  // successful subscription counts as empty, whereas a failed subscription offers a retry.
  const conversation = useOneFromCollection('conversations', { _id: props.messageId });
  return (
    <Loaded from={{ ...publication, data: conversation }} empty={<Pv404NotFound setButtons={props.setButtons} />}>
      <Conversation {...props} />
    </Loaded>
  );
};

/** The messages between people, where they write to each other. */
const ConversationScreen = ({ isWelcome, ...props }: ConversationProps & { isWelcome?: boolean }) => {
  if (isWelcome) return <WelcomeView {...props} />;
  // `messageId` is a prop and the started id is state, so a conversation begun here stays in the
  // same `Conversation` and isn't mounted anew.
  return props.messageId ? <KnownConversation {...props} /> : <Conversation {...props} />;
};
export default ConversationScreen;
