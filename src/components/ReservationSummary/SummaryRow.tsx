import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvText } from '../PvText';

interface SummaryRowProps {
  label: string;
  amount: string;
  /** The sums stand out, what is taken off them steps back. */
  look?: 'total' | 'light';
  /** Stands under the label. */
  children?: ReactNode;
}

/** What something is, and at the end of the row what it costs. */
export const SummaryRow = ({ label, amount, look, children }: SummaryRowProps) => (
  <View style={styles.row}>
    <View style={styles.start}>
      <PvText title={label} numberOfLines={2} style={look === 'light' ? gStyles.text.gray14 : gStyles.text.regular14} />
      {children}
    </View>
    <PvText title={amount} style={amountStyles[look ?? 'plain']} />
  </View>
);

const amountStyles = { total: gStyles.text.bold18, light: gStyles.text.gray14, plain: gStyles.text.regular14 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: wx(16) },
  start: { flex: 1, gap: wx(4) },
});
