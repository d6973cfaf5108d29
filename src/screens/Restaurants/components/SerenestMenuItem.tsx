import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { numberFormat } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t, toCurrency } from '~/translations';
import type { RestaurantTicketLine } from '../restaurantRecords';

interface SerenestMenuItemProps {
  line: RestaurantTicketLine;
  backgroundColor: string;
}

/** An article on a ticket. */
export const SerenestMenuItem = ({ line, backgroundColor }: SerenestMenuItemProps) => {
  const { label, qty, vat, price, priceIncVat } = line;
  const facts = [
    `${t('QUANTITY')} ${Number(qty)}`,
    `${t('VAT')} ${numberFormat(vat)}%`,
    `${t('PRICE_SIMPLE')} ${toCurrency(Number(price))}`,
  ];
  return (
    <View style={[styles.line, { backgroundColor }]}>
      <View style={styles.texts}>
        <PvText title={label} numberOfLines={1} style={gStyles.text.regular14} />
        <View style={styles.facts}>
          {facts.map((fact) => (
            <PvText key={fact} title={fact} style={[gStyles.text.gray12, gStyles.utils.flex1]} />
          ))}
        </View>
      </View>
      <PvText title={toCurrency(Number(priceIncVat))} style={gStyles.text.bold14} />
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(12) },
  texts: { flex: 1, gap: wx(4) },
  facts: { flexDirection: 'row', gap: wx(4) },
});
