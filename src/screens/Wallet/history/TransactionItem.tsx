/*
 * Draws one payment as a row that can be pressed: what it was for, its date, status and amount.
 * The texts come ready-made in the `TransactionRow`, except for the date and the status, which are
 * put into words here. What a press does is left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { toCondoClock } from '~/core/buildings';
import { DateFormat, getLocalDate } from '~/core/dates';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { TransactionRow } from './transactionRows';

/** A payment; it opens its receipt. */
export const TransactionItem = ({ row, onPress }: { row: TransactionRow; onPress: () => void }) => {
  // `status` is a text key, and serves both as the tag of `PvStatus` and, translated, as its text.
  const { record, type, amount, status, recurrence } = row;
  // Moved to the building's clock before formatting; `isShown` searches the date without this
  // shift, so the two can differ. A payment without a date gets an empty text.
  const date = getLocalDate(record.date && toCondoClock(record.date, record.condoId), DateFormat.DATE_WITH_TXT, '');
  return (
    <PvTouchable onPress={onPress} style={styles.row}>
      <View style={styles.facts}>
        <PvText title={type} numberOfLines={1} style={gStyles.text.bold14} />
        <PvText title={recurrence ? `${date}  (${recurrence})` : date} style={gStyles.text.gray12} />
        {status && <PvStatus tag={status} text={t(status).toLocaleUpperCase()} textStyle={gStyles.text.regular10} />}
      </View>
      <PvText title={amount} style={gStyles.text.bold14} />
      <PvImage name="chevron" size={wx(24)} />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingVertical: wx(12),
    paddingLeft: wx(16),
    paddingRight: wx(8),
  },
  facts: { flex: 1, gap: wx(4) },
});
