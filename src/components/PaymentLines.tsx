/*
 * Draws the payment details of an order or booking: a titled header, one row per means of payment,
 * then whatever the caller puts below. An empty list draws nothing at all, not even the header or
 * the children. The first row is bordered above and below, the later ones only below, so that
 * neighbours share a single line.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvHeader } from './PvHeader';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

/** One of the means, and how much it took of the price. */
export interface PaymentLine {
  icon: string;
  /**
   * Serves as the React key of its row, so it has to differ between the lines of one list.
   */
  text: string;
  /**
   * Written under the text, one below the other.
   */
  details?: string[];
}

interface PaymentLinesProps {
  lines: readonly PaymentLine[];
  /** Below the last line. */
  children?: ReactNode;
}

/** With what an order or a booking is paid. */
export const PaymentLines = ({ lines, children }: PaymentLinesProps) =>
  lines.length > 0 && (
    <View>
      <PvHeader title={t('PAYMENT_DETAILS')} />
      {lines.map(({ icon, text, details = [] }, place) => (
        <View key={text} style={[styles.line, place === 0 ? gStyles.border.vertical : gStyles.border.bottom]}>
          <PvImage name={icon} size={wx(24)} />
          <View style={styles.texts}>
            {[text, ...details].map((each) => (
              <PvText key={each} title={each} style={gStyles.text.regular14} />
            ))}
          </View>
        </View>
      ))}
      {children}
    </View>
  );

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: 44,
    padding: wx(12),
    paddingLeft: wx(16),
  },
  texts: { flex: 1, gap: wx(4) },
});
