import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { DateFormat, getLocalDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import type { BalanceHistoryEntry } from '../restaurantRecords';

/** The amount stands as the operator wrote it. */
export const TransactionRow = ({ restaurant }: { restaurant: BalanceHistoryEntry }) => (
  <View style={styles.row}>
    <View style={gStyles.utils.flex1}>
      <PvText title={restaurant.statusLabel} style={gStyles.text.regular14} />
      <PvText title={getLocalDate(restaurant.date, DateFormat.DATE_WITH_TXT, '')} style={gStyles.text.gray12} />
    </View>
    <PvText title={`${restaurant.amount}  €`} style={gStyles.text.regular14} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: 56,
    paddingHorizontal: wx(16),
    paddingVertical: wx(8),
    backgroundColor: color.background.white,
  },
});
