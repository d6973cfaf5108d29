import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { BookingStatusPill } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';

/** How a booking stands, in a pill. */
export const PvStatusView = ({
  statusTitle,
  backgroundColor: [light, strong],
}: Pick<BookingStatusPill, 'statusTitle' | 'backgroundColor'>) => (
  <View style={[styles.pill, { backgroundColor: light }]}>
    <PvImage name="badgeNotification" size={wx(8)} color={strong} />
    <PvText title={statusTitle} style={styles.title} />
  </View>
);

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: wx(4),
    paddingVertical: wx(4),
    paddingHorizontal: wx(8),
    borderRadius: wx(12),
  },
  title: { ...gStyles.text.bold12, flexShrink: 1, color: color.text.darkGray },
});
