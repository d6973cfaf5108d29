import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondo, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { parseResourcePricePeriod } from '~/core/money';
import { getPaymentData, getResourcePriceOrderedItem, type Resource, useResa } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** The least that a resource costs, and what it can be paid with. */
export const ResourcePriceLine = ({ resource }: { resource: Resource }) => {
  const { condoId, priceList, acceptCredits } = resource;
  const { currency, priceNoTax } = useCondo(condoId);
  const { primary } = useCondoColors();
  const creditsEuroValue = useResa(condoId, 'creditEuroValue', (record) => record?.creditsEuroValue);
  // A period without a price isn't offered.
  const prices = getResourcePriceOrderedItem((priceList ?? []).filter(({ priceInclVat }) => priceInclVat));
  if (prices.length === 0) return <PvText title=" " style={gStyles.text.bold14} />;

  const isWithoutTax = Boolean(priceNoTax?.resa);
  const price = parseResourcePricePeriod(currency, prices[0], {
    ...getPaymentData(creditsEuroValue ?? { pro: null, perso: null }, resource),
    priceCount: prices.length,
    showFrom: true,
    inclVat: !isWithoutTax,
    withCredits: acceptCredits,
  });
  const means = [
    resource.acceptCreditCard && !resource.acceptOutsidePayment && 'cb',
    resource.canBeAddedToCompanyTab && 'companyTab',
    acceptCredits && 'companyCredits',
  ].filter((name) => typeof name === 'string');
  return (
    <View style={styles.line}>
      <PvText title={price} style={[gStyles.text.bold14, { color: getTextColor(primary) }]} />
      {currency ? (
        <PvText
          title={`(${t(`RESA__${isWithoutTax ? 'HT' : 'TTC'}_${currency.toUpperCase()}`)})`}
          style={gStyles.text.gray14}
        />
      ) : null}
      {means.map((name) => (
        <PvImage key={name} name={name} size={wx(16)} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wx(4) },
});
