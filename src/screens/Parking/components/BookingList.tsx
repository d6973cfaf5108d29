import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Alerts, showToast } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { useCondo } from '~/core/buildings';
import { type ParkingBookingFragment, useOpenParkingGateByIdMutation } from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BookingItem, type EndingMode } from './BookingItem';

interface BookingListProps {
  bookings: readonly ParkingBookingFragment[];
  isToday: boolean;
  /** Cancels a booking, or gives back the space of one that has begun. */
  onEnd: (bookingId: string) => void;
}

const NoBookings = ({ isToday }: Pick<BookingListProps, 'isToday'>) => (
  <View style={styles.nothing}>
    {!isToday && <PvImage name="noWorkspace" style={styles.picture} />}
    <PvText
      title={t('WAYLEADR__NO_BOOKINGS')}
      style={[isToday ? gStyles.text.bold18 : gStyles.text.boldGray18, gStyles.text.center]}
    />
    <PvText
      title={t(isToday ? 'WAYLEADR__NO_BOOKING_MESSAGE' : 'WAYLEADR__NO_BOOKING_MESSAGE_2')}
      style={[isToday ? gStyles.text.regular14 : gStyles.text.boldGray14, gStyles.text.center]}
    />
  </View>
);

/** The user's spaces on a day, to open their gates or give them up. */
export const BookingList = ({ bookings, isToday, onEnd }: BookingListProps) => {
  const condoId = useCondo().id ?? '';
  const [openGate] = useOpenParkingGateByIdMutation();
  const sheet = useRef<{ showSelector(): void }>(null);
  const [ending, setEnding] = useState<{ bookingId: string; mode: EndingMode }>();

  const askGate = async (bookingId: string, gateId: string) => {
    try {
      await openGate({ variables: { condoId, bookingId, gateId } });
      showToast({ type: 'success', text: t('WAYLEADR__OPEN_GATE_SUCCESS') });
    } catch (error) {
      tellFailure(error);
    }
  };
  const isCancelled = ending?.mode === 'cancel';
  const confirmEnding = () =>
    Alerts.confirmLoss(
      t(isCancelled ? 'WAYLEADR__CANCEL_SPACE_TITLE' : 'WAYLEADR__RELEASE_SPACE_TITLE'),
      t('WAYLEADR__RELEASE_SPACE_SUBTITLE'),
      t('CONFIRM'),
      () => ending && onEnd(ending.bookingId),
    );

  if (bookings.length === 0) return <NoBookings isToday={isToday} />;
  return (
    <>
      {bookings.map((booking) => (
        <RowBoundary key={booking.id}>
          {() => (
            <BookingItem
              booking={booking}
              onOpenGatePress={(bookingId, gateId) => void askGate(bookingId, gateId)}
              onMorePress={(bookingId, mode) => {
                setEnding({ bookingId, mode });
                sheet.current?.showSelector();
              }}
            />
          )}
        </RowBoundary>
      ))}
      <DovraActionSheet
        ref={sheet}
        destructiveButtonIndex={1}
        actions={[
          {
            label: t(isCancelled ? 'WAYLEADR__CANCEL_SPACE_ACTION' : 'WAYLEADR__RELEASE_SPACE_ACTION'),
            action: confirmEnding,
          },
        ]}
      />
    </>
  );
};

const styles = StyleSheet.create({
  nothing: { alignItems: 'center', gap: wx(8), padding: wx(16) },
  picture: { width: wx(160), height: wx(120) },
});
