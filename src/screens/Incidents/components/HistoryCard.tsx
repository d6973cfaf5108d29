/*
 * Draws one entry of an incident's history as a card: the title, optional details, then a block
 * for each message with its text and its attachments. It holds no state and decides only which
 * parts to leave out.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '~/components/ElevatedCard';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { DateFormat, getLocalDate } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import type { HistoryMessage } from '../historyRules';

interface HistoryCardProps {
  title: string;
  /**
   * Belongs to the whole card: it is repeated in each message that has a text part.
   */
  date?: Date;
  /**
   * A heading that is undefined leaves out the whole text part, with date and comment, so that
   * only attachments remain. An empty heading drops just its own line. A comment made of blanks
   * isn't drawn.
   */
  messages: HistoryMessage[];
  /** What stands between the title and the messages. */
  children?: ReactNode;
}

/** Something that happened to an incident, and what was written about it. */
export const HistoryCard = ({ title, date, messages, children }: HistoryCardProps) => (
  <ElevatedCard>
    <PvText role="heading" title={title} style={styles.title} />
    {children ? <View style={styles.details}>{children}</View> : null}
    {messages.map(({ key, heading, comment, attachments = [] }) => (
      <View key={key} style={gStyles.border.top}>
        {heading !== undefined && (
          <View style={styles.message}>
            {heading ? <PvText title={heading} style={gStyles.text.bold16} /> : null}
            <PvText title={getLocalDate(date, DateFormat.DATE_WITH_TXT, '')} style={gStyles.text.gray12} />
            {comment?.trim() ? <PvText hyperlink title={comment.trim()} style={styles.comment} /> : null}
          </View>
        )}
        {attachments.length > 0 && (
          <View style={styles.files}>
            <PvViewAttachmentCarousel hideFileName attachments={attachments} section="incident" margin={24} />
          </View>
        )}
      </View>
    ))}
  </ElevatedCard>
);

const styles = StyleSheet.create({
  title: { ...gStyles.text.bold14, paddingVertical: wx(12), paddingHorizontal: wx(16) },
  details: { ...gStyles.border.top, gap: wx(8), paddingVertical: wx(12), paddingHorizontal: wx(16) },
  message: { gap: wx(4), paddingVertical: wx(12), paddingHorizontal: wx(16) },
  // It measures itself by the window, which is wider than the card.
  files: { marginHorizontal: -8, paddingVertical: wx(8) },
  comment: { ...gStyles.text.regular14, marginTop: wx(4) },
});
