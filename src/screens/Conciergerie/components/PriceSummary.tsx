import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { SummaryRow } from '~/components/ReservationSummary';
import { useCondo } from '~/core/buildings';
import { getTaxRawWording, getTaxWording } from '~/core/money';
import { numberFormat } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { formatAmount, getSummary } from '../conciergeRules';
import type { BEAServicePrice } from '../conciergeService';

interface PriceSummaryProps {
  product: BEAServicePrice;
  quantity: string;
}

/** What the order costs, with the tax in it. */
export const PriceSummary = ({ product, quantity }: PriceSummaryProps) => {
  const { currency } = useCondo();
  const taxCode = getTaxRawWording(currency);
  const { subtotal, tax, total } = getSummary(product, quantity);
  return (
    <>
      <PvHeader title={t('SUMMARY')} textStyle={styles.heading} />
      <View style={styles.lines}>
        <SummaryRow label={t(`SUBTOTAL_${taxCode}`)} amount={formatAmount(subtotal)} look="light" />
        <SummaryRow
          label={`${getTaxWording(currency)} ${numberFormat(product.TVA)}%`}
          amount={formatAmount(tax)}
          look="light"
        />
        <SummaryRow label={t(`TOTAL_${taxCode}`)} amount={formatAmount(total)} look="total" />
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  heading: { textTransform: 'uppercase' },
  lines: { ...gStyles.border.top, gap: wx(8), padding: wx(16) },
});
