import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo } from '~/core/buildings';
import { useToday } from '~/core/hooks';
import type { RequestCenterTicketItemFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ticketHasUpdates } from '../ticketRules';
import { formatSubmittedDate, translateLabel } from '../ticketTexts';
import { PvStatusSquare } from './PvStatusSquare';
import { TicketCategory } from './TicketCategory';
import { TicketPriority } from './TicketPriority';

interface RequestListItemProps {
  requestTicket: RequestCenterTicketItemFragment;
  currentUserId?: string;
  displayPriority?: boolean;
  /** The building's. */
  timezone?: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A ticket in the list, with a dot while somebody else's change waits to be seen. */
export const RequestListItem = ({
  requestTicket: ticket,
  currentUserId,
  displayPriority,
  timezone,
  style,
  onPress,
}: RequestListItemProps) => {
  const { info } = useCondo();
  useToday(); // the date is named while it is near
  const { title, status, category, priority, updatedAt } = ticket;
  const hasUpdates = ticketHasUpdates(ticket, currentUserId);
  return (
    <PvTouchable onPress={onPress} style={[styles.card, style]}>
      <View style={styles.updates}>{hasUpdates && <View role="img" aria-label={t('NEW')} style={styles.dot} />}</View>
      {status && <PvStatusSquare status={{ color: status.color ?? '', label: translateLabel(status.labels) }} />}
      <View style={styles.middle}>
        <PvText title={title} numberOfLines={1} style={gStyles.text.regular16} />
        <TicketCategory category={category} info={info} iconSize={16} />
      </View>
      {displayPriority && <TicketPriority priority={priority} info={info} size={24} />}
      <PvText title={formatSubmittedDate(updatedAt, false, timezone)} numberOfLines={2} style={styles.date} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: wx(12),
    paddingRight: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  updates: { width: wx(16), alignItems: 'center' },
  dot: { ...gStyles.utils.dot8, backgroundColor: color.tagBackground.blue },
  middle: { flex: 1, gap: wx(4), marginHorizontal: wx(16) },
  date: { ...gStyles.text.regular14, width: wx(80), marginLeft: wx(4), textAlign: 'right' },
});
