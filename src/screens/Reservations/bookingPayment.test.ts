import type { Booking } from '~/screens/Booking';
import { getPaymentLines } from './bookingPayment';

const promoCode = { code: 'TEN', reduc: 10, valid: true } as never;
const pay = (change: Partial<Booking>) =>
  getPaymentLines({ currency: 'GBP', ...change } as Booking).map(({ icon, text }) => `${icon}: ${text}`);

test.each<[string, Partial<Booking>, string[]]>([
  [
    'a card, with a code',
    { cardType: 'MASTERCARD', reductions: { leftToPay: 12.5, promoCode } },
    ['mastercard: Payment has already been made (£12.50)\nPromotional code TEN (£10.00)'],
  ],
  ['a code alone', { reductions: { promoCode } }, ['visa: Promotional code TEN (£10.00)']],
  [
    'personal credits alone',
    { payWithPersoCredits: true, reductions: { credits: 4, creditsInEuro: 8, promoCode } },
    ['companyCredits: 4.00 personal credits used\nPromotional code TEN (£10.00)'],
  ],
  [
    'company credits, the tab and a card',
    {
      payWithCredits: true,
      payWithCompanyTab: true,
      reductions: { credits: 4, creditsInEuro: 8, tab: 7.5, leftToPay: 1 },
    },
    [
      'visa: Payment has already been made (£1.00)',
      'companyCredits: 4 credits used (£8.00)',
      'companyTab: Company tab used (£7.50)',
    ],
  ],
])('%s', (_, change, lines) => {
  expect(pay(change)).toEqual(lines);
});
