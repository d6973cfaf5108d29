import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvImage } from '~/components/PvImage';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { useMinute } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { getBookedForText, getDetailText, getStatusPills, getTags, getTimeSpan, isBookedByApi } from '../bookingTexts';
import type { BookingCardProps } from './BookingCard';
import { BookingStatus } from './BookingStatus';

/** One of the building's bookings in a list, for its managers. */
export const ManagerBookingCard = memo(({ reservation, users, companyNames, push }: BookingCardProps) => {
  const { _id: reservationId, title } = reservation;
  const user = useUser();
  useMinute(); // check-in begins and ends
  const { primary } = useCondoColors();
  const tags = getTags(reservation);
  return (
    <PvTouchable
      style={styles.card}
      onPress={() => push({ screen: 'reservations.details', passProps: { reservationId } })}
    >
      <View style={styles.lines}>
        <IconLine {...getTimeSpan(reservation)} textStyle={gStyles.text.bold16} />
        <BookingStatus pills={getStatusPills(reservation, users)} />
        {title ? <PvText title={title} style={gStyles.text.bold14} /> : null}
        <PvText title={getDetailText(reservation)} style={gStyles.text.regular14} />
        <PvText title={getBookedForText(reservation, { users, companyNames }, user)} style={gStyles.text.gray14} />
        {tags.length > 0 && (
          <View style={styles.tags}>
            {tags.map((label, place) => (
              <PvTag key={place} invert persistent numberOfLines={1} label={label} style={styles.tag} />
            ))}
          </View>
        )}
      </View>
      <View style={styles.end}>
        <PvImage name="chevron" size={24} />
        {isBookedByApi(reservation, user) && (
          <View style={[styles.badge, { backgroundColor: primary }]}>
            <PvText title="QX" style={[gStyles.text.bold10, { color: getToneOn(primary) }]} />
          </View>
        )}
      </View>
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  card: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    padding: wx(16),
    backgroundColor: color.mainBackground,
  },
  lines: { flex: 1, gap: wx(8) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(4) },
  tag: { marginLeft: 0, marginBottom: 0 },
  end: { alignItems: 'center', gap: wx(8) },
  badge: { width: wx(24), height: wx(24), alignItems: 'center', justifyContent: 'center', borderRadius: wx(12) },
});
