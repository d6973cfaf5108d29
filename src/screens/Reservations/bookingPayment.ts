import type { PaymentLine } from '~/components/PaymentLines';
import { displayPriceWithCurrency, getPaymentMethodTypeIcon, parseCentPrice, resaNumberFormat } from '~/core/money';
import type { Booking } from '~/screens/Booking';
import { t } from '~/translations';

/** With what a booking was paid, and how much each means took of the price. */
export const getPaymentLines = (booking: Booking): PaymentLine[] => {
  const { reductions, currency, cardType, payWithCredits, payWithPersoCredits, payWithCompanyTab } = booking;
  const { promoCode, leftToPay, credits, creditsInEuro, tab } = reductions ?? {};
  const cardCents = Math.round((leftToPay ?? 0) * 100);
  const tabUsed = payWithCompanyTab ? (tab ?? 0) : 0;
  const hasOnlyCredits = !cardCents && !tabUsed;
  const worth = hasOnlyCredits ? '' : ` (${parseCentPrice((creditsInEuro ?? 0) * 100, currency, null, false)})`;

  const card = {
    icon: getPaymentMethodTypeIcon(cardType?.toLowerCase() ?? 'visa'),
    text: cardCents ? `${t('PAYMENT_HAS_ALREADY_PROCEED')} (${parseCentPrice(cardCents, currency)})` : '',
  };
  const lines = [
    ...(cardCents > 0 ? [card] : []),
    ...(payWithPersoCredits && credits
      ? [{ icon: 'companyCredits', text: `${resaNumberFormat(credits)} ${t('OCCUPANTS__CREDITS_USED')}${worth}` }]
      : []),
    ...(payWithCredits && credits ? [{ icon: 'companyCredits', text: `${credits} ${t('CREDITS_USED')}${worth}` }] : []),
    ...(tabUsed > 0
      ? [
          {
            icon: 'companyTab',
            text: `${t('COMPANY_TAB_USED')} (${displayPriceWithCurrency(tabUsed.toFixed(2), currency)})`,
          },
        ]
      : []),
  ];
  if (!promoCode?.reduc) return lines;
  // The code came off the price before any means of payment: it stands with the first.
  const [first = card, ...others] = lines;
  const reduction = parseCentPrice(Math.round(promoCode.reduc * 100), currency);
  const code = `${t('PROMO_CODE')} ${promoCode.code} (${reduction})`;
  return [{ ...first, text: [first.text, code].filter(Boolean).join('\n') }, ...others];
};
