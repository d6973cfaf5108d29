import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { Booking } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getPaymentLines } from '../bookingPayment';

/** With what a booking was paid. */
export const PaymentSummary = ({ booking }: { booking: Booking }) => {
  const lines = getPaymentLines(booking);
  return (
    lines.length > 0 && (
      <View>
        <PvHeader title={t('PAYMENT_DETAILS')} />
        {lines.map(({ icon, text }, place) => (
          <View key={text} style={[styles.line, place === 0 ? gStyles.border.vertical : gStyles.border.bottom]}>
            <PvImage name={icon} size={wx(24)} />
            <PvText title={text} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
          </View>
        ))}
      </View>
    )
  );
};

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: 44,
    padding: wx(12),
    paddingLeft: wx(16),
  },
});
