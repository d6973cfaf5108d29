import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { translateFloor, useUser } from '~/core/buildings';
import { useMinute } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import type { Booking } from '~/screens/Booking';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  type BookingNames,
  canCheckIn,
  getBookedByText,
  getCardPrice,
  getDetailText,
  getPaymentPictures,
  getStatusPills,
  getTimeLines,
} from '../bookingTexts';
import { useCheckIn } from '../useCheckIn';
import { BookingStatus } from './BookingStatus';

export interface BookingCardProps extends BookingNames, Pick<ScreenProps, 'push' | 'forModal'> {
  reservation: Booking;
}

/** One of the user's own bookings in a list. */
export const BookingCard = memo(({ reservation, users, companyNames, push, forModal }: BookingCardProps) => {
  const { _id: reservationId, resourceId, status, title, isRecurring, bookedBy, bookedFor, __resource } = reservation;
  const user = useUser();
  useMinute(); // check-in begins and ends
  const names = { users, companyNames };
  const { finishCheckIn, confirmation } = useCheckIn(resourceId, false, forModal);
  const price = getCardPrice(reservation, user);
  const isHandedOver = user.role === 'occupant' && bookedBy === user._id && bookedFor !== bookedBy;
  const tone = status === 'rejected' && styles.light;
  return (
    <View style={[styles.card, (status === 'cancelled' || isHandedOver) && gStyles.utils.halfOpacity]}>
      <PvTouchable
        style={styles.booking}
        onPress={() => push({ screen: 'reservations.details', passProps: { reservationId } })}
      >
        <View style={styles.lines}>
          <PvText
            title={getDetailText(reservation, title || undefined)}
            numberOfLines={2}
            style={[gStyles.text.bold16, tone]}
          />
          <PvText title={getBookedByText(reservation, names, user)} style={[gStyles.text.regular14, tone]} />
          <BookingStatus pills={getStatusPills(reservation, users)} />
          {price && (
            <View style={styles.price}>
              <PvText title={price.text} style={[gStyles.text.bold14, tone, price.isRefused && styles.refused]} />
              {getPaymentPictures(reservation).map((picture) => (
                <PvImage key={picture} name={picture} size={wx(24)} />
              ))}
            </View>
          )}
          {getTimeLines(reservation).map(({ icon, text }, place) => (
            <IconLine key={text} icon={icon} text={text} textStyle={tone}>
              {isRecurring && place === 0 && <PvImage name="recurring" size={wx(16)} />}
            </IconLine>
          ))}
          <IconLine
            icon="location"
            text={`${__resource?.name ?? ''}, ${translateFloor(__resource?.floor)}`}
            textStyle={tone}
          />
        </View>
        <PvImage name="chevron" size={24} />
      </PvTouchable>
      {canCheckIn(reservation, user._id) && (
        <PvButton
          title={t('RESA_CHECKIN')}
          iconName="qrCode"
          iconColor={color.text.whiteText}
          onPress={finishCheckIn}
          style={styles.button}
        />
      )}
      {confirmation}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...gStyles.border.bottom, backgroundColor: color.mainBackground },
  booking: { flexDirection: 'row', alignItems: 'center', gap: wx(8), padding: wx(16) },
  lines: { flex: 1, gap: wx(8) },
  light: { color: color.text.lightGray },
  price: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  refused: { color: color.text.lightRed },
  button: { marginHorizontal: wx(16), marginBottom: wx(16) },
});
