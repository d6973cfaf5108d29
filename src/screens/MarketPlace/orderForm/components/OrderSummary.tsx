import { StyleSheet, View } from 'react-native';
import { SummaryRow } from '~/components/ReservationSummary';
import type { Condo } from '~/core/buildings';
import { displayPriceWithCurrency, getTaxWording } from '~/core/money';
import { numberFormat, withLabel } from '~/core/texts';
import type { PaymentMethodChoice } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OrderAmounts, OrderPromoCode } from '../orderAmounts';

interface OrderSummaryProps {
  /** What is ordered, with its quantity. */
  title: string;
  /** The rate of the tax, in percent. */
  vat?: string | number | null;
  amounts: OrderAmounts;
  choice: PaymentMethodChoice;
  promoCode?: OrderPromoCode;
  currency: Condo['currency'];
}

/** What an order costs, what is taken off it, and what is left to pay. */
export const OrderSummary = ({ title, vat, amounts, choice, promoCode, currency }: OrderSummaryProps) => {
  const show = (cents: number) => displayPriceWithCurrency((cents / 100).toFixed(2), currency);
  const showCredits = (label: string, { used }: OrderAmounts['credits']) =>
    withLabel(label, numberFormat(used / 100, { minimumFractionDigits: 2 }));
  const deductions = [
    amounts.promo > 0 && { label: withLabel('Promo', promoCode?.code ?? ''), cents: amounts.promo },
    choice.credit && { label: showCredits(t('CREDITS'), amounts.credits), cents: amounts.credits.euro },
    choice.tab && { label: t('COMPANY_TAB'), cents: amounts.tab },
    choice.persoCredits && {
      label: showCredits(t('OCCUPANTS__PERSO_CREDITS'), amounts.persoCredits),
      cents: amounts.persoCredits.euro,
    },
  ].filter((deduction) => deduction !== false);
  return (
    <View style={styles.lines}>
      <SummaryRow label={title} amount={show(amounts.net)} />
      <SummaryRow label={`${getTaxWording(currency)} ${vat || 0}%`} amount={show(amounts.vat)} />
      <View style={gStyles.border.bottom} />
      <SummaryRow label={t('RESERVATION__SUMMARY_TOTAL')} amount={show(amounts.total)} look="total" />
      {deductions.map(({ label, cents }) => (
        <SummaryRow key={label} label={label} amount={`- ${show(cents)}`} look="light" />
      ))}
      {deductions.length > 0 && (
        <>
          <View style={gStyles.border.bottom} />
          <SummaryRow label={t('RESERVATION__SUMMARY_PAY_REMAIN')} amount={show(amounts.left)} look="total" />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ lines: { gap: wx(12), paddingHorizontal: wx(16), paddingVertical: wx(8) } });
