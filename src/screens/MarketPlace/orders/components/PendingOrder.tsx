/*
 * Shows an order still to be served: its hour, who ordered, the service with its quantity, and the
 * price with the means of payment. Each of these lines except the service depends on its data and
 * disappears without it. The price comes from `getAskedPrice`, and `getMeansIcons` turns the
 * order's payment fields into pictures beside it.
 */
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getLocalHour } from '~/core/dates';
import { displayPriceWithCurrency, getPaymentMethodTypeIcon } from '~/core/money';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import type { MarketOrder } from '../../order';
import { getTranslatedTitle } from '../orderTexts';
import { getAskedPrice } from '../pendingOrders';

/** The currencies that have a picture; the others have their sign in the price. */
const currencyIcons: Partial<Record<string, string>> = { EUR: 'euro', USD: 'dollar' };

/**
 * Lists the names of the pictures for how an order is paid. The card's type goes before the
 * general payment type, in lower case for the lookup. Flags that aren't set leave false or
 * undefined in the array, and the filter keeps only the strings. Company and personal credits
 * share one entry, so an order with both shows the picture once and the names can serve as React
 * keys. With `cardType` "VISA" and `useCredits`, the result is the picture found for "visa", if
 * there is one, then "companyCredits".
 */
const getMeansIcons = ({ cardType, paymentType, ...order }: MarketOrder) =>
  [
    getPaymentMethodTypeIcon((cardType || paymentType)?.toLowerCase()),
    order.useCompanyTab && 'companyTab',
    (order.useCredits || order.usePersoCredits) && 'companyCredits',
  ].filter((icon) => typeof icon === 'string');

interface PendingOrderProps {
  order: MarketOrder;
  /** Who has ordered. */
  user?: UserDocument;
  /**
   * Used for both the picture and the text of the price, and may be missing.
   */
  currency?: string | null;
  onPress: () => void;
}

/** An order that waits to be served. */
export const PendingOrder = ({ order, user, currency, onPress }: PendingOrderProps) => {
  // The recurring mark shares the line of the hour, so an order without an hour shows neither.
  const { time_slot: hour, use_recurring_service: isRecurring } = order;
  // A price of 0 or none hides the whole line, including the pictures of the means of payment.
  const price = getAskedPrice(order);
  // Keys are in capitals: "EUR" finds "euro", while "CHF", "eur" or a missing currency finds
  // nothing and the price stands without a picture.
  const currencyIcon = currencyIcons[currency ?? ''];
  return (
    <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
      <View style={styles.lines}>
        {hour ? (
          <View style={styles.line}>
            <PvText title={getLocalHour(hour)} style={gStyles.text.bold16} />
            {isRecurring && <PvImage name="recurring" size={wx(16)} />}
          </View>
        ) : null}
        {user?.profile && (
          <View style={styles.line}>
            <PvUserAvatar xsmall forUser={user} />
            <PvText title={getUserName(user)} style={styles.text} />
          </View>
        )}
        <IconLine icon="services" text={`${getTranslatedTitle(order)} (x${order.quantity ?? 0})`} />
        {price ? (
          <View style={styles.line}>
            {currencyIcon && <PvImage name={currencyIcon} size={wx(16)} />}
            <PvText title={displayPriceWithCurrency(price, currency)} style={gStyles.text.regular14} />
            {getMeansIcons(order).map((icon) => (
              <PvImage key={icon} name={icon} size={wx(20)} />
            ))}
          </View>
        ) : null}
      </View>
    </PvArrowContainer>
  );
};

/**
 * `flexShrink` lets a long name give way beside the avatar instead of running out of the row.
 */
const styles = StyleSheet.create({
  lines: { flex: 1, gap: wx(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  text: { ...gStyles.text.regular14, flexShrink: 1 },
});
