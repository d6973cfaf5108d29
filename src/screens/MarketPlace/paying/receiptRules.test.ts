import type { Booking } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import type { UserTransaction } from '../transaction';
import {
  chooseBillingDetails,
  getBalance,
  getBillingLines,
  getTransactionNumber,
  summarizeBooking,
} from './receiptRules';

test('a booking is listed by its hours, on the building’s clock, and its services', () => {
  const condos = { tokyo: { _id: 'tokyo', name: '', info: { timezone: 'Asia/Tokyo' } } };
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (name === 'condos' ? condos : {}));
  const booking = {
    condoId: 'tokyo',
    startUTC: Date.UTC(2027, 0, 5, 9),
    endUTC: Date.UTC(2027, 0, 5, 12),
    quantity: 3,
    vat: 20,
    __resource: { name: 'Bench', acceptOutsidePayment: true, paymentLocation: 'Reception' },
    priceDetails: [
      { period: 'hour', quantity: 0.56, unitPriceInclVat: 1200, priceInclVat: 2016 },
      { period: 'day', quantity: 0, unitPriceInclVat: 0, priceInclVat: 0 },
    ],
    extraServices: { tea: { name: 'Tea', quantity: 4, unitPriceInclVat: 250, vat: '10' } },
    payWithPersoCredits: true,
    reductions: { credits: 5, creditsInEuro: 7.5, promoCode: { reduc: 2 } },
  };
  const place = { payment_location: 'Reception', pay_outside_platform: true };
  expect(summarizeBooking(booking as unknown as Booking)).toEqual({
    services: [
      {
        ...place,
        title: 'Bench (0.56 hours) x 3',
        description: '01/05/2027 6:00 PM - 01/05/2027 9:00 PM',
        quantity: 1.68,
        price: 12,
        vat: '20',
      },
      { ...place, title: 'Tea', description: '', quantity: 4, price: 2.5, vat: '10' },
    ],
    persoCreditsUsed: 5,
    persoCreditsInEuro: 7.5,
    tabUsed: 0,
    allCodeReduc: 2,
  });
});

test.each([
  [undefined, 13],
  [{ amount: 0, allCodeReduc: 5 }, 10],
  [{ amount: 1234 }, 12.34],
  [{ amount: 0, allCodeReduc: 50 }, 0],
])('with the payment %j, %d is the balance', (transaction, balance) => {
  const summary = { services: [{ price: '10', quantity: '2' }], creditsInEuro: 5, allCodeReduc: 2 };
  expect(getBalance(summary, transaction)).toBe(balance);
});

test.each([
  [undefined, 'told'],
  [{ payzenTransactionId: 'A1' }, 'A1'],
  [{ payzenTransactionId: 'unknown' }, 'unknown'],
  [{ type: 'TRANSACTION_recurrent', createPayment: [{ orderId: 'B2' }] }, 'B2'],
  [{ type: 'TRANSACTION_recurrent', createPayment: [] }, 'unknown'],
])('the payment %j has the number %s', (transaction, number) => {
  expect(getTransactionNumber(transaction as UserTransaction | undefined, 'told')).toBe(number);
});

test('the record’s billing details count when only they have the tax identity', () => {
  const recorded = { billingDetails: { identityCode: 'X' } };
  expect(chooseBillingDetails({ city: 'Leeds' }, recorded)).toBe(recorded.billingDetails);
  expect(chooseBillingDetails({ city: 'Leeds' }, { billingDetails: {} })).toEqual({ city: 'Leeds' });
  expect(chooseBillingDetails('', undefined)).toBeUndefined();
});

test.each([
  [
    { details: { companyName: 'Looms', address: '9 Mill Lane', zipCode: 'LS1', city: 'Leeds', country: 'GB' } },
    ['Looms', 'Ada', '9 Mill Lane, Leeds, LS1 '],
  ],
  [{ address: 'Elsewhere' }, ['Ada', 'Elsewhere']],
  [{ address: 'Unknown' }, ['Ada', 'Unknown']],
])('%j is written as %j', (billed, lines) => {
  expect(getBillingLines({ name: 'Ada', condo: {} as never, ...billed })).toEqual(lines);
});
