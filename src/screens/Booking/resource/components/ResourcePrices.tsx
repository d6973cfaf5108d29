import { View } from 'react-native';
import { PvText } from '~/components/PvText';
import { useCondo, useUser } from '~/core/buildings';
import { parseResourcePricePeriod } from '~/core/money';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getResourcePriceOrderedItem } from '../../prices/priceSummary';
import type { Resource } from '../../resourceTypes';
import { type CreditsEuroValue, getPaymentData } from '../resourceOffer';

interface ResourcePricesProps {
  resource: Resource;
  creditsEuroValue: CreditsEuroValue;
}

/** What a resource costs by the hour, the day, ..., and whether that includes the tax. */
export const ResourcePrices = ({ resource, creditsEuroValue }: ResourcePricesProps) => {
  const { currency, priceNoTax } = useCondo(resource.condoId);
  const isManager = useUser().role === 'manager';
  // A period without a price isn't offered.
  const prices = getResourcePriceOrderedItem((resource.priceList ?? []).filter(({ priceInclVat }) => priceInclVat));
  const isWithoutTax = Boolean(priceNoTax?.resa);
  const taxKey = `RESA__${isWithoutTax ? 'HT' : 'TTC'}_${currency?.toUpperCase()}`;
  const taxNote = prices.length > 0 && currency ? ` (${t(taxKey)})` : '';
  const display = {
    ...getPaymentData(creditsEuroValue, resource),
    priceCount: prices.length,
    inclVat: !isWithoutTax,
    withCredits: resource.acceptCredits,
  };
  const texts = resource.onQuotation
    ? [t('RESA_ON_QUOTATION')]
    : prices.map((price) => parseResourcePricePeriod(currency, price, display));
  return (
    <View>
      {(texts.length > 0 ? texts : [parseResourcePricePeriod(currency, undefined)]).map((text) => (
        <View key={text} style={[gStyles.utils.flexRow, gStyles.utils.alignItemsBaseline]}>
          <PvText title={text} style={gStyles.text.bold16} />
          {taxNote ? <PvText title={taxNote} style={gStyles.text.gray14} /> : null}
        </View>
      ))}
      {isManager && prices[0]?.priceExclVat ? (
        <PvText title={`(${t('RESERVATION__FREE_FOR_MANAGERS')})`} style={gStyles.text.gray14} />
      ) : null}
    </View>
  );
};
