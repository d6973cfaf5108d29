import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors, useUser } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { DateFormat, getLocalDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  type ConversationView,
  getConversationSubtitle,
  getName,
  getSubject,
  getTargetLabel,
} from '../conversationHelpers';
import type { RowTexts } from '../openConversation';

interface MessageItemProps {
  view: ConversationView;
  unread?: boolean;
  isLast?: boolean;
  /** In place of the people's. */
  avatar?: ReactElement;
  onPress: (texts: RowTexts) => void;
}

interface RowAvatarProps extends Pick<MessageItemProps, 'view' | 'unread'> {
  target: ReturnType<typeof getName>['avatarTarget'];
}

const RowAvatar = ({ view, target, unread }: RowAvatarProps) => {
  const isManager = useUser().role === 'manager';
  // The mere kind of a conversation is nobody's name.
  if (target && target !== 'occupant' && target !== 'bot') {
    return <PvUserAvatar medium showOnlineStatus forUser={target} />;
  }
  const isGroup = (isManager || view.target !== 'manager') && view.participants.length > 1;
  return (
    <PvUserAvatar
      medium
      showOnlineStatus
      forUser={view.user}
      isChatBot={view.isFromChatBot}
      many={isGroup}
      disableContactBtn={isGroup}
      bgColor={unread ? color.transparent : color.background.white}
    />
  );
};

/** A conversation in a list: with whom, and what was said last. */
export const MessageItem = ({ view, unread, isLast, avatar, onPress }: MessageItemProps) => {
  const { primary } = useCondoColors();
  const { name, avatarTarget } = getName(view);
  return (
    <PvTouchable
      onPress={() => onPress({ title: getTargetLabel(view), subtitle: getConversationSubtitle(view) })}
      style={[styles.row, !isLast && gStyles.border.bottom, unread && { backgroundColor: applyOpacityColor(primary) }]}
    >
      <View style={styles.avatar}>{avatar ?? <RowAvatar {...{ view, unread }} target={avatarTarget} />}</View>
      <View style={gStyles.utils.flex1}>
        <PvText title={name} numberOfLines={1} style={gStyles.text.bold16} />
        <PvText
          title={view.isWelcome ? view.subject : getSubject(view)}
          numberOfLines={1}
          style={unread ? gStyles.text.bold14 : gStyles.text.regular14}
        />
      </View>
      <View style={gStyles.utils.alignItemsFlexEnd}>
        <PvText
          title={getLocalDate(view.lastMsgDate, DateFormat.DATE)}
          numberOfLines={1}
          style={unread ? gStyles.text.regular12 : gStyles.text.gray12}
        />
        {unread && <View role="img" aria-label={t('NEW_MESSAGE')} />}
        <PvImage name="chevron" size={wx(24)} />
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    width: '100%', // also where it stands alone, under the rows of a list
    minHeight: wx(72),
    paddingVertical: wx(12),
    paddingHorizontal: wx(16),
  },
  avatar: { width: wx(45), alignItems: 'center' },
});
