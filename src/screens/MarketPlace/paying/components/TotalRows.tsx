import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import type { TotalRow } from '../totals';

/** Amounts one below the other, with their sums. */
export const TotalRows = ({ rows }: { rows: readonly TotalRow[] }) =>
  rows.map(({ label, amount, isSum }) => {
    const look = isSum ? gStyles.text.bold14 : gStyles.text.regular14;
    return (
      <View key={label} style={[styles.row, isSum && styles.sum]}>
        <PvText title={label} style={[look, gStyles.utils.flexShrink1]} />
        <PvText title={amount} style={look} />
      </View>
    );
  });

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: wx(16),
    paddingVertical: wx(4),
    marginHorizontal: wx(16),
  },
  sum: { marginTop: wx(4), paddingTop: wx(8), borderTopWidth: 1, borderColor: color.cardBorder },
});
