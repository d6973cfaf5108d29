import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import type { RestaurantTicketDetail } from '../restaurantRecords';

/** How the price of a ticket comes about, and who pays what of it. */
export const TicketTotals = ({ ticket }: { ticket: RestaurantTicketDetail }) => {
  const { admission, subTotal, subsidy, participation, totalIncVAT } = ticket;
  const rows = [
    { label: t('ADMISSION'), amount: admission, style: gStyles.text.regular12 },
    { label: t('SUBTOTAL'), amount: subTotal, style: gStyles.text.bold12 },
    { label: t('SUBSIDY'), amount: subsidy, style: gStyles.text.regular12 },
    { label: t('PARTICIPATION'), amount: participation, style: gStyles.text.regular12 },
    { label: t('TOTAL'), amount: totalIncVAT, style: gStyles.text.bold16 },
  ];
  return (
    <View style={styles.block}>
      {rows.map(({ label, amount = 0, style }) => (
        <View key={label} style={styles.row}>
          <PvText title={label} style={[style, gStyles.text.right, gStyles.utils.flex1]} />
          <PvText title={toCurrency(Number(amount))} style={[style, gStyles.text.right, styles.amount]} />
        </View>
      ))}
      <PvText title={t('INCLUDES_TAXES_AND_CHARGES')} style={[gStyles.text.gray10, gStyles.text.right]} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: wx(4), padding: wx(16), backgroundColor: color.background.white },
  row: { flexDirection: 'row', alignItems: 'baseline' },
  amount: { width: wx(112) },
});
