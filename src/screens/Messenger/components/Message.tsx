import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTextLink } from '~/components/PvTextLink';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { ThreadEntry } from '~/components/ThreadEntry';
import { getTextColor, getToneOn, isPale } from '~/core/colors';
import { getUserName } from '~/core/people';
import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { color, font, fontSize, wx } from '~/theme';
import { t } from '~/translations';
import type { ConversationMessage } from '../conversation';
import { endsGroup } from '../conversationRules';
import { Attachments, type AttachmentsProps } from './Attachments';
import { bubbleStyles } from './bubbleStyles';
import { MessageTime } from './MessageTime';

interface MessageProps extends AttachmentsProps {
  /** The next newer one. */
  prevMessage?: ConversationMessage;
  /** The author, unless the account is gone. */
  user?: UserDocument;
  /** Several others take part. */
  showNames?: boolean;
}

const isEdited = ({ createdAt, updatedAt }: ConversationMessage) =>
  Boolean(updatedAt && createdAt && updatedAt.getTime() !== createdAt.getTime());

/** A message with its files; the last one of a group also shows who wrote it, and when. */
export const Message = memo((props: MessageProps) => {
  const { message, prevMessage, user, customColor, showNames, onLongPress } = props;
  const { userId, text, isFromChatBot, createdAt } = message;
  const { primary } = customColor;
  const isOwn = userId === Meteor.userId;
  const isLast = endsGroup(message, prevMessage);
  const textColor = isOwn ? getToneOn(primary) : color.text.lightDark;
  return (
    <ThreadEntry
      showActions={() => onLongPress(message)}
      style={[styles.message, isLast && styles.last, isOwn && styles.own]}
    >
      <View style={bubbleStyles.row}>
        {!isOwn && (
          <View style={bubbleStyles.avatar}>
            {isLast && (
              <PvUserAvatar
                message
                showOnlineStatus
                disableContactBtn
                forUser={user}
                isChatBot={isFromChatBot && !user?.avatar}
              />
            )}
          </View>
        )}
        <View style={[styles.content, isOwn && styles.own]}>
          <Attachments {...props} />
          {text ? (
            <View
              style={[
                bubbleStyles.bubble,
                isOwn && { backgroundColor: primary },
                isLast && (isOwn ? bubbleStyles.pointsRight : bubbleStyles.pointsLeft),
              ]}
            >
              {showNames && !isOwn && (
                <PvText bold title={getUserName(user)} style={{ color: getTextColor(primary) }} />
              )}
              <PvTextLink text={text} whiteText={isOwn && !isPale(primary)} style={[styles.text, { color: textColor }]}>
                {isEdited(message) && (
                  <PvText title={` (${t('EDITED')})`} style={[styles.edited, { color: textColor }]} />
                )}
              </PvTextLink>
            </View>
          ) : null}
        </View>
      </View>
      {isLast && createdAt && <MessageTime date={createdAt} />}
    </ThreadEntry>
  );
});

const styles = StyleSheet.create({
  message: { alignItems: 'flex-start', paddingHorizontal: wx(16), paddingBottom: wx(4) },
  last: { paddingBottom: wx(16) },
  own: { alignItems: 'flex-end' },
  content: { alignItems: 'flex-start', gap: wx(4), flexShrink: 1 },
  text: { fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE },
  edited: { fontSize: fontSize.FONT_SIZE_SMALLER, opacity: 0.7 },
});
