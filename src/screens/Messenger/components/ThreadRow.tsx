import { StyleSheet, View } from 'react-native';
import type { FeedItem } from '~/components/PvFeedList';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { readDate } from '~/core/dates';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import type { Conversation, ConversationMessage } from '../conversation';
import type { People } from '../conversationHelpers';
import { getRowKind } from '../conversationRules';
import { notSameDay, parseDate } from '../messageDateHelpers';
import { IncidentMessage } from './IncidentMessage';
import { Message } from './Message';
import { UserJoined } from './UserJoined';

interface ThreadRowProps extends Pick<ScreenProps, 'push'> {
  item: FeedItem;
  messages: Partial<Record<string, ConversationMessage>>;
  users: People;
  conversation: Conversation;
  showNames: boolean;
  onLongPress: (message: ConversationMessage) => void;
}

/** An entry of the thread, below the heading of its day if it is the first one then. */
export const ThreadRow = ({ item, messages, users, conversation, showNames, onLongPress, push }: ThreadRowProps) => {
  const customColor = useCondoColors();
  const message = messages[item.itemId];
  if (!message) return null;
  const older = messages[item.next?.itemId ?? ''];
  const opensDay = item.last || notSameDay(message, older) || item.idx === '-1';
  const user = users[message.userId];
  const kind = getRowKind(message);
  const rows = {
    automaticReply: () => (
      <IncidentMessage
        incidentId={conversation.incidentId}
        condoId={conversation.condoId}
        createdAt={message.createdAt}
        push={push}
      />
    ),
    joined: () => <UserJoined user={user} />,
    bubble: () => (
      <Message
        message={message}
        prevMessage={messages[item.prev?.itemId ?? '']}
        user={user}
        section={message.attachments?.[0]?.source ?? 'messenger'}
        {...{ customColor, showNames, onLongPress }}
      />
    ),
  };
  if (!opensDay) return rows[kind]();
  if (kind === 'joined' && !user) return null;
  return (
    <View>
      <PvText role="heading" title={parseDate(readDate(message.createdAt))} style={styles.day} />
      {rows[kind]()}
    </View>
  );
};

const styles = StyleSheet.create({
  day: { ...gStyles.text.gray12, textAlign: 'center', paddingTop: wx(8), paddingBottom: wx(16) },
});
