import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { translateFloor, useCondo, useUser } from '~/core/buildings';
import { parseCentPrice } from '~/core/money';
import { withLabel } from '~/core/texts';
import { openAddress } from '~/platform/linking';
import { calculateTotalPrice } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { LoadedBooking } from '../bookingDetailsService';
import { getDateLines, getPersonText, getResourceName, getSizeFacts } from '../bookingDetailsTexts';
import { getStatusPills } from '../bookingTexts';
import { BookingStatus } from './BookingStatus';

/** How a booking stands, and what was booked for whom, when and where. */
export const BookingSummary = ({ loaded }: { loaded: LoadedBooking }) => {
  const { reservation: booking, users, resourceTypeName } = loaded;
  const { __resource, currency, teamsLink } = booking;
  const zone = useCondo(booking.condoId).info?.timezone;
  const person = getPersonText(loaded, useUser()._id);
  const pills = getStatusPills(booking, users);
  const decidedAt = pills[0]?.cancellationDate || pills[0]?.rejectedDate;
  return (
    <View style={styles.summary}>
      <BookingStatus pills={pills} />
      {decidedAt ? <PvText title={decidedAt} style={gStyles.text.gray12} /> : null}
      <PvText
        title={
          __resource?.onQuotation
            ? t('RESA_ON_QUOTATION')
            : withLabel(t('PRICE_SIMPLE'), parseCentPrice(calculateTotalPrice(booking), currency))
        }
        style={gStyles.text.bold14}
      />
      <PvText title={getResourceName(booking)} style={gStyles.text.bold14} />
      <PvText title={withLabel(t('RESERVATION__RESOURCE_TYPE'), resourceTypeName)} style={gStyles.text.regular14} />
      {person ? <PvText title={person} style={gStyles.text.regular14} /> : null}
      <IconLine icon="calendar" text={getDateLines(booking).join('\n')} />
      {zone ? <PvText title={`(${zone})`} style={[gStyles.text.bold14, styles.zone]} /> : null}
      <IconLine icon="location" text={translateFloor(__resource?.floor)} />
      {getSizeFacts(booking).map((fact) => (
        <IconLine key={fact.icon} {...fact} />
      ))}
      {teamsLink ? (
        <PvButton borderFlat iconName="teams" title={t('JOIN_TEAMS_MEETING')} onPress={() => openAddress(teamsLink)} />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  summary: { gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  // In line with the date above it.
  zone: { marginTop: wx(-8), marginLeft: wx(16) + wx(8) },
});
