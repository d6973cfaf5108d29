/*
 * Pins down the arithmetic of the wallet's statistics: what one order has cost, how payments are
 * counted, and how the total is split into slices. The cases vary one plain order, so each shows
 * the effect of the fields it changes.
 */
import { t } from '~/translations';
import { getSlices, getSpending } from './statisticsRules';

const order = { price: '10.00', quantity: '1', transactionId: 'card', serviceTypeKey: 'food' };

// Three at 1.10 make 3.3000000000000003 in floating point, so 3.3 in credits covers them only once
// the rest is rounded to cents. With credits, tab and code, 10 - (2 + 3.5 + 1) leaves 3.5.
test.each([
  ['by card alone', order, 10],
  ['by nobody yet', { ...order, transactionId: undefined }, 0],
  ['by credits to the last cent', { ...order, price: '1.10', quantity: '3', creditsInEuro: 3.3 }, 0],
  [
    'with credits, tab and a code',
    { ...order, creditsInEuro: 2, tabUsed: 3.5, promoCode: { valid: true, reduc: 1 } },
    3.5,
  ],
  ['with a code that no longer holds', { ...order, promoCode: { valid: false, reduc: 1 } }, 10],
  ['with a code known by its text alone', { ...order, promoCode: 'WELCOME' }, 10],
  ['without a price', { ...order, price: null }, 0],
])('an order that was paid %s', (_, paid, spent) => {
  expect(getSpending([paid], [])).toEqual({ spent, count: spent ? 1 : 0 });
});

test('orders that were paid together are one payment, and bookings are one each', () => {
  // Orders: 10 + 20 + 10 = 40 under two transactions. Payments are in cents: 1250 + 5 = 12.55.
  // Together that is 52.55 in 2 + 2 payments.
  const orders = [order, { ...order, quantity: 2 }, { ...order, transactionId: 'other card' }];
  expect(getSpending(orders, [{ amount: 1250 }, { amount: 5 }])).toEqual({ spent: 52.55, count: 4 });
});

test('spending is divided by the kinds of services that the building has', () => {
  // No service offers laundry, so its 20 joins the 10 of the order without a type. Shares use
  // rounded totals: 0, 10, 30 and 10 make 50, hence 20, 60 and 20 percent.
  const slices = getSlices({
    orders: [order, { ...order, quantity: 2, serviceTypeKey: 'laundry' }, { ...order, serviceTypeKey: undefined }],
    payments: [{ amount: 1000 }, { amount: 40 }],
    services: [{ type: 'food' }, { type: 'shop' }, {}],
    servicesType: ['laundry', 'shop', 'food'].map((key) => ({ _id: `type ${key}`, key })),
  });
  expect(slices.map(({ type, total, percentage }) => [type, total, percentage])).toEqual([
    [t('MP_SERVICE_SHOP'), 0, 0],
    [t('MP_SERVICE_FOOD'), 10, 20],
    [t('OTHER'), 30, 60],
    [t('RESERVATION'), 10.4, 20],
  ]);
  expect(new Set(slices.map(({ color }) => color)).size).toBe(4);
});
