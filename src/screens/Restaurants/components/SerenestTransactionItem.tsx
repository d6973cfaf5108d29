import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { readDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import { isCredit } from '../accountRules';
import type { BalanceHistoryEntry } from '../restaurantRecords';

interface SerenestTransactionItemProps {
  entry: BalanceHistoryEntry;
  /** Opens its ticket, where there is one. */
  onPress?: () => void;
}

/** What was paid in, or a purchase with its ticket. */
export const SerenestTransactionItem = ({ entry, onPress }: SerenestTransactionItemProps) => {
  const { ticketId, statusLabel, siteLabel, amount, date } = entry;
  const amountText = toCurrency(Number(amount));
  const moment = date ? readDate(date) : undefined;
  const content = (
    <>
      <View style={gStyles.utils.flex1}>
        <PvText
          title={isCredit(entry) ? statusLabel : t('ORDER_NUMBER', { orderNumber: ticketId })}
          numberOfLines={1}
          style={gStyles.text.regular14}
        />
        <PvText title={siteLabel} numberOfLines={1} style={gStyles.text.gray12} />
      </View>
      {isCredit(entry) ? (
        <PvText title={`+${amountText}`} style={[gStyles.text.bold14, styles.credit]} />
      ) : (
        <PvText title={amountText} style={gStyles.text.bold14} />
      )}
      {moment && (
        <View style={styles.date}>
          <PvText title={moment.format(t('DATE_FORMAT_RESA_FILTER'))} style={gStyles.text.gray12} />
          <PvText title={moment.format(t('DATE_FORMAT_HOUR'))} style={gStyles.text.gray12} />
        </View>
      )}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <PvTouchable onPress={onPress} style={styles.row}>
      {content}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    height: wx(64),
    marginBottom: wx(4),
    paddingHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
  credit: {
    paddingHorizontal: wx(8),
    paddingVertical: wx(2),
    borderRadius: wx(12),
    overflow: 'hidden',
    color: color.text.primary,
    backgroundColor: color.washedGreen,
  },
  date: { minWidth: wx(72), alignItems: 'flex-end' },
});
