/*
 * Shows an order to come as a white row: the hour if it has a time slot, its title, then the price
 * and the pictures of the means of payment. A recurring order also gets a mark, which
 * `RecurrenceMark` turns into an error picture when its payment needs attention.
 */
import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { getLocalHour } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import { getMeansIcons, getPriceText } from '../ownOrders';

interface UpcomingOrderProps {
  order: MarketOrder;
  title: string;
  currency?: string | null;
  onPress: () => void;
}

/**
 * Takes the order's fields as props. Both troubles share one picture, so only the label for screen
 * readers tells them apart. A check number to confirm goes first: an order that needs it and is
 * also `REFUSED` is announced as a payment to confirm, and one that is only `REFUSED` as a failed
 * payment.
 */
const RecurrenceMark = ({ need_confirm_cvc: needsCvc, payment_status: status }: MarketOrder) =>
  needsCvc || status === 'REFUSED' ? (
    <PvImage name="recurrenceError" size={wx(16)} aria-label={t(needsCvc ? 'CONFIRM_PAYMENT' : 'PAYMENT_FAILED')} />
  ) : (
    <PvImage name="recurring" size={wx(16)} aria-label={t('RECURRING')} />
  );

/** An order that somebody waits for. */
export const UpcomingOrder = ({ order, title, currency, onPress }: UpcomingOrderProps) => (
  <PvArrowContainer paddingVertical={12} paddingHorizontal={16} style={styles.row} onPress={onPress}>
    <View style={styles.lines}>
      {order.use_time_slot && <PvText title={getLocalHour(order.time_slot)} style={gStyles.text.bold16} />}
      <View style={styles.line}>
        <PvText title={title} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
        {order.use_recurring_service && <RecurrenceMark {...order} />}
      </View>
      <View style={styles.line}>
        <PvText title={getPriceText(order, currency)} style={gStyles.text.gray14} />
        {getMeansIcons(order).map((icon) => (
          <PvImage key={icon} name={icon} size={wx(20)} />
        ))}
      </View>
    </View>
  </PvArrowContainer>
);

/**
 * The lines stand closer together than the items within a line, 4 against 8, so that they read as
 * one block.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: color.background.white },
  lines: { flex: 1, gap: wx(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
