import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { showModal } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { LoadedBooking } from '../bookingDetailsService';
import { getServiceSections, getServicesText } from '../bookingDetailsTexts';

const Message = ({ title, text }: { title: string; text: string }) => (
  <View>
    <PvHeader title={title} />
    <PvText title={text} style={styles.message} />
  </View>
);

/** Who comes, what was ordered, and what people have said about the booking. */
export const BookingExtras = ({ loaded }: { loaded: LoadedBooking }) => {
  const { reservation: booking, users } = loaded;
  const { __resource, currency, message, rejectionMessage, validatedBy, bookedFor } = booking;
  const participants = booking.participants ?? [];
  const externalParticipants = booking.externalParticipants ?? [];
  const participantsCount = Number(booking.participantsCount ?? 0);
  const selectedServices = getServiceSections(booking);
  const hasList = participants.length + externalParticipants.length > 0;
  return (
    <>
      {__resource?.type === 'meeting' && participantsCount > 0 && (
        <PvRowButton
          hideArrow
          borderBottom
          title={t('RESERVATION__NUMBER_PARTICIPANTS')}
          rightText={String(participantsCount)}
        />
      )}
      {hasList && (
        <PvRowButton
          borderBottom
          title={t('RESERVATION__LIST_PARTICIPANTS')}
          onPress={() =>
            showModal({
              screen: 'reservations.participants',
              passProps: { externalParticipants, participants, users },
            })
          }
        />
      )}
      {selectedServices.length > 0 && (
        <PvRowButton
          borderBottom
          title={t('RESERVATION__BOOKED_SERVICES')}
          rightText={getServicesText(selectedServices)}
          onPress={() =>
            showModal({ screen: 'reservations.extraServicesBooked', passProps: { selectedServices, currency } })
          }
        />
      )}
      {message ? <Message title={t('MESSAGE')} text={message} /> : null}
      {rejectionMessage ? (
        <Message
          title={t(validatedBy === bookedFor ? 'RESERVATION__MSG_FROM_OCCUPANT' : 'RESERVATION__MSG_FROM_MANAGER')}
          text={rejectionMessage}
        />
      ) : null}
    </>
  );
};

const styles = StyleSheet.create({
  message: {
    ...gStyles.text.regular14,
    ...gStyles.border.bordered,
    marginHorizontal: wx(16),
    marginBottom: wx(8),
    padding: wx(12),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
});
