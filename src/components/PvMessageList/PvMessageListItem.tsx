import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateFormat, getLocalDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isEdited } from '../FeedCard/feedHelpers';
import { PvText } from '../PvText';
import { PvUserAvatar } from '../PvUserAvatar';
import { PvViewAttachmentCarousel } from '../PvViewAttachmentCarousel';
import { ThreadEntry } from '../ThreadEntry';
import type { ThreadMessage } from './types';

interface PvMessageListItemProps {
  message: ThreadMessage;
  /** The author, unless the account is gone. */
  user?: UserDocument;
  /** Under which the files are stored. */
  section?: string;
  hasBorder?: boolean;
  /** Called on a long press. */
  showMessageActions?: (message: ThreadMessage) => void;
  /** Draws the row again when it changes. */
  extraData?: unknown;
}

const describeTime = ({ createdAt, updatedAt }: ThreadMessage) =>
  createdAt ? getLocalDate(createdAt, DateFormat.DATE_WITH_TXT, isEdited(createdAt, updatedAt) ? t('EDITED') : '') : '';

export const PvMessageListItem = memo(
  ({ message, user, section, hasBorder, showMessageActions }: PvMessageListItemProps) => (
    <ThreadEntry
      showActions={() => showMessageActions?.(message)}
      style={[styles.row, hasBorder && gStyles.border.bottom]}
    >
      <View style={styles.content}>
        <PvUserAvatar medium forUser={user} />
        <View style={gStyles.utils.flex1}>
          <View style={styles.heading}>
            <PvText
              title={getUserName(user)}
              numberOfLines={1}
              ellipsizeMode="tail"
              style={[gStyles.text.bold14, gStyles.utils.flex1]}
            />
            <PvText title={describeTime(message)} style={gStyles.text.gray10} />
          </View>
          {message.text ? <PvText hyperlink title={message.text} style={gStyles.text.regular14} /> : null}
        </View>
      </View>
      {message.attachments?.length ? (
        <PvViewAttachmentCarousel
          attachments={message.attachments}
          section={section}
          margin={wx(16)}
          borderRound
          hideFileName
          onLongPress={() => showMessageActions?.(message)}
        />
      ) : null}
    </ThreadEntry>
  ),
);

const styles = StyleSheet.create({
  row: { paddingVertical: wx(12), gap: wx(8) },
  content: { flexDirection: 'row', gap: wx(12), paddingHorizontal: wx(16) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
