import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { withLabel } from '~/core/texts';
import type { CommentFragment } from '~/graphql';
import { Meteor } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getAuthor, machineId } from '../historyRules';
import { formatSubmittedDate } from '../ticketTexts';
import { TicketFiles } from './TicketFiles';

interface TicketCommentProps {
  comment: CommentFragment;
  /** The building's. */
  timezone?: string;
}

const getBubbleStyle = (channel: CommentFragment['channel'], isOwn: boolean) => {
  if (channel === 'internal') return styles.note;
  return isOwn ? styles.own : styles.others;
};

/** A reply, or in yellow a note among managers. */
export const TicketComment = ({ comment, timezone }: TicketCommentProps) => {
  const { createdById, createdAt, text, channel, attachments } = comment;
  const author = getAuthor(createdById, comment.createdBy);
  const isOwn = author?._id === Meteor.userId;
  return (
    <View role="article" style={styles.row}>
      <PvUserAvatar disableContactBtn forUser={author} isChatBot={createdById === machineId} />
      <View style={styles.content}>
        <View style={styles.heading}>
          <PvText
            title={getUserName(author ?? createdById, isOwn)}
            numberOfLines={1}
            style={[gStyles.text.bold14, gStyles.utils.flexShrink1]}
          />
          <PvText title={formatSubmittedDate(createdAt, true, timezone)} style={gStyles.text.gray12} />
        </View>
        {text ? (
          <View style={[styles.bubble, getBubbleStyle(channel, isOwn)]}>
            <PvText
              hyperlink
              title={text}
              aria-label={channel === 'internal' ? withLabel(t('INTERNAL_NOTE'), text) : undefined}
              style={gStyles.text.regular14}
            />
          </View>
        ) : null}
        <TicketFiles attachments={attachments} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(16) },
  content: { flex: 1, alignItems: 'flex-start', gap: wx(4) },
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: wx(8) },
  bubble: { maxWidth: '100%', padding: wx(8), borderWidth: 1, borderRadius: wx(8) },
  note: { borderColor: color.text.lightYellow, backgroundColor: color.lightYellow },
  own: { borderColor: color.lightBlue, backgroundColor: color.lightBlue },
  others: { borderColor: color.lightGray, backgroundColor: color.whiteAlpha },
});
