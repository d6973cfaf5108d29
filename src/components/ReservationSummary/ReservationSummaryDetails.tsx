/*
 * Turns the lines, groups and taxes of a price into rows under a heading. Amounts are in cents and
 * are only formatted here, not added up, so the caller has to supply sums that agree.
 */
import { StyleSheet, View } from 'react-native';
import { getTaxWording, parseCentPrice, parseResourcePricePeriod } from '~/core/money';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { SummaryRow } from './SummaryRow';
import { getLineLabel } from './summaryTexts';
import type { SummaryGroup, SummaryLine, SummaryVat } from './summaryTypes';

export interface SummaryDetails {
  /**
   * Each line shows its price without tax, rounded to whole cents first. The unit price stands
   * below only if unitPriceInclVat isn't zero. Names may repeat, since the place in the list is
   * the key.
   */
  items?: readonly SummaryLine[];
  /**
   * The name is the key of its row, so two groups must not share one.
   */
  groupedItems?: readonly SummaryGroup[];
  /**
   * Pairs of a rate and an amount: ['20', 300] reads "VAT 20%" and £3.00 in pounds. Each rate may
   * occur once, being the key.
   */
  allVat?: SummaryVat;
  /** Its ISO code. */
  currency?: string | null;
}

/** What a price is made of, without the taxes, and these by their rates. */
export const ReservationSummaryDetails = ({ items = [], groupedItems = [], allVat = [], currency }: SummaryDetails) => (
  <View style={styles.details}>
    <PvText role="heading" title={t('SUMMARY')} style={gStyles.text.bold14} />
    {items.map(({ name, quantity, description, price }, place) => (
      <SummaryRow
        key={place}
        label={getLineLabel({ name, quantity, price })}
        amount={parseCentPrice(Math.round(price.priceExclVat), currency)}
      >
        {description ? <PvText title={description} style={gStyles.text.gray12} /> : null}
        {price.unitPriceInclVat ? (
          <PvText title={parseResourcePricePeriod(currency, price, { inclVat: false })} style={gStyles.text.gray12} />
        ) : null}
      </SummaryRow>
    ))}
    {groupedItems.map(({ name, services, totalNoVat }) => (
      <SummaryRow key={name} label={name} amount={parseCentPrice(totalNoVat, currency)}>
        {services.map((service, place) => (
          <PvText key={place} title={`${service.name} x${service.quantity}`} style={gStyles.text.gray12} />
        ))}
      </SummaryRow>
    ))}
    {allVat.map(([rate, amount]) => (
      <SummaryRow key={rate} label={`${getTaxWording(currency)} ${rate}%`} amount={parseCentPrice(amount, currency)} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  details: { gap: wx(12), padding: wx(16), backgroundColor: color.background.gray },
});
