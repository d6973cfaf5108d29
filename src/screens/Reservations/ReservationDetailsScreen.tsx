import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { PvWarning } from '~/components/PvWarning';
import { useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { calculateTotalPrice, type RefundSettings } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { LoadedBooking } from './bookingDetailsService';
import { AccessBadges } from './components/AccessBadges';
import { BookedResource } from './components/BookedResource';
import { BookingExtras } from './components/BookingExtras';
import { BookingSummary } from './components/BookingSummary';
import { PaymentSummary } from './components/PaymentSummary';

interface ReservationDetailsScreenProps extends Pick<ScreenProps, 'push'> {
  loaded: LoadedBooking;
  refundPolicies?: RefundSettings | null;
  isRetryingBadge: boolean;
  onRetryBadge: () => void;
  /** What the user can do with the booking. */
  buttons: ReactNode;
}

export const ReservationDetailsScreen = ({ loaded, refundPolicies, push, ...props }: ReservationDetailsScreenProps) => {
  const { reservation: booking } = loaded;
  const { title, isFree, paid, bookedBy, currency, __resource } = booking;
  const { _id: userId, role } = useUser();
  const isOwnOfManager = role === 'manager' && bookedBy === userId;
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView contentContainerStyle={styles.page}>
        {title ? <PvText role="heading" title={title} style={styles.title} /> : null}
        <AccessBadges booking={booking} isRetrying={props.isRetryingBadge} onRetry={props.onRetryBadge} push={push} />
        <BookingSummary loaded={loaded} />
        {__resource && <BookedResource resource={__resource} />}
        <BookingExtras loaded={loaded} />
        {!isFree && __resource?.acceptOutsidePayment && __resource.paymentLocation ? (
          <PvWarning text={`${t('PAYMENT_LOCATION')} : ${__resource.paymentLocation}`} />
        ) : null}
        {paid && calculateTotalPrice(booking) !== 0 && !isOwnOfManager && <PaymentSummary booking={booking} />}
        {!isFree && refundPolicies && (
          <PvRowButton
            borderBottom
            title={t('RESERVATION__VIEW_REFUND_POLICY')}
            onPress={() =>
              push({
                screen: 'reservations.refundPolicy',
                passProps: { refundPolicies, resourceName: __resource?.name ?? '', currency },
              })
            }
          />
        )}
        {__resource?.note ? <PvWarning text={__resource.note} /> : null}
        {props.buttons}
      </ScrollView>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  page: { gap: wx(8), paddingBottom: wx(16) },
  title: { ...gStyles.text.bold20, paddingTop: wx(16), paddingHorizontal: wx(16) },
});
