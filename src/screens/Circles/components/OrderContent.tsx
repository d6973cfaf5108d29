import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvSection } from '~/components/PvSection';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Order, OrderLine, OrderStatus } from '../circlesService';
import { getAmountText, getDayText, getPriceText } from '../circlesTexts';
import { useCurrency } from '../useCurrency';
import { StatusTag } from './StatusTag';

interface LineProps {
  line: OrderLine;
  currency: string;
}

const Line = ({ line, currency }: LineProps) => {
  const { service, quantity, price = 0, onQuoteProduct, description } = line;
  const total = getPriceText({ price: price * (quantity || 1), onQuoteProduct }, currency);
  return (
    <View style={styles.line}>
      <View style={styles.texts}>
        <PvText
          title={quantity ? `${service} (x${quantity})` : service}
          numberOfLines={1}
          style={gStyles.text.bold14}
        />
        <PvText title={getPriceText(line, currency)} style={gStyles.text.regular14} />
        {description ? <PvText title={description} numberOfLines={1} style={gStyles.text.gray14} /> : null}
      </View>
      <PvText title={total} style={[gStyles.text.bold16, styles.lineTotal]} />
    </View>
  );
};

interface OrderContentProps {
  title: string;
  order: Order;
  /** Known better than by the order. */
  status?: OrderStatus;
}

/** What was ordered, when, and what it costs. */
export const OrderContent = ({ title, order, status }: OrderContentProps) => {
  const currency = useCurrency();
  const { createdAt, paymentDate, productData, total } = order;
  return (
    <>
      <View style={styles.head}>
        <PvText role="heading" title={title} style={gStyles.text.bold24} />
        <View style={gStyles.utils.flexRow}>
          <StatusTag status={status || order.status} />
        </View>
        <IconLine icon="calendar" text={getDayText(t('CIRCLES__ORDERS_PLACED'), createdAt)} />
        {paymentDate && <IconLine icon="tickGreen" text={getDayText(t('CIRCLES__ORDERS_PAID'), paymentDate)} />}
      </View>
      <PvHeader title={t('ORDER_DETAILS')} />
      {productData && (
        <PvSection borderTop>
          {productData.map((line) => (
            <Line key={line.reference} line={line} currency={currency} />
          ))}
          <View style={styles.line}>
            <PvText title={t('TOTAL')} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
            <PvText title={getAmountText(total, currency)} style={gStyles.text.bold20} />
          </View>
        </PvSection>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  head: { gap: wx(8), padding: wx(16) },
  line: { ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(16), padding: wx(16) },
  texts: { flex: 1, gap: wx(4) },
  lineTotal: { flexShrink: 1, maxWidth: wx(120), textAlign: 'right' },
});
