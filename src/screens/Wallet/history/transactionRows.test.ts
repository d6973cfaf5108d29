/*
 * Checks how payments become rows, which rows a period and a search let through, and what a
 * receipt shows as number and address. One base payment is varied by each case, and `purchases`
 * stands for what the server has told about baskets and bookings. The expected texts go through
 * the same translation and currency helpers as the code.
 */
import { formatCurrency } from '~/core/money';
import type { UserTransaction } from '~/screens/MarketPlace';
import { t } from '~/translations';
import { describeTransaction, getReceiptTexts, isShown, type Purchases } from './transactionRows';

/**
 * Months count from 0, so this is 12 May at 14:30 on the device's clock.
 */
const date = new Date(2026, 4, 12, 14, 30);
const payment: UserTransaction = {
  _id: 'payment',
  userId: 'me',
  condoId: 'house',
  date,
  amount: 1234,
  status: 'paid',
  type: 'TRANSACTION_PAYMENT',
  basketId: null,
};

/**
 * Baskets carry just the fields that the code reads, hence the cast.
 */
const basketOf = (serviceId: string, title?: string) =>
  ({ services: [{ serviceId, title }] }) as unknown as Purchases['baskets'][string];
/**
 * The canteen knows 'soup' under a title of its own, which wins over the basket's 'Soup'. No
 * service knows 'shirt', so there the basket's title is used, and without one the general text.
 */
const purchases: Purchases = {
  baskets: { lunch: basketOf('soup', 'Soup'), shirts: basketOf('shirt', 'Shirts'), untitled: basketOf('shirt') },
  services: [
    {
      _id: 'canteen',
      condoId: 'house',
      categoriesId: ['soup'],
      categories: [{ valueEn: 'Hot', categories: [{ valueEn: 'Soup of the day', serviceId: 'soup' }] }],
    },
  ],
  bookings: { room: { title: 'Budget round' } },
};
const describe = (change: Partial<UserTransaction>) => describeTransaction({ ...payment, ...change }, purchases, 'EUR');

test.each<[Partial<UserTransaction>, string]>([
  [{ basketId: 'lunch' }, 'Soup of the day'],
  [{ basketId: 'shirts' }, 'Shirts'],
  [{ basketId: 'untitled' }, t('MARKET_PLACE')],
  [{ basketId: 'unknown' }, t('MARKET_PLACE')],
  [{ reservationId: 'room' }, 'Budget round'],
  [{ reservationId: 'unknown' }, t('RESERVATION')],
  [{}, t('TRANSACTION_PAYMENT')],
])('%j was for %s', (change, type) => {
  expect(describe(change).type).toBe(type);
});

// Cents become units, 1234 giving 12.34; the sign comes from `isCredit`, and zero has none.
test.each([
  [1234, false, `-${formatCurrency(12.34, 'EUR')}`],
  [1234, true, `+${formatCurrency(12.34, 'EUR')}`],
  [0, false, formatCurrency(0, 'EUR')],
])('%i cents, received: %s, read %s', (amount, isCredit, text) => {
  expect(describe({ amount, isCredit }).amount).toBe(text);
});

test('how often it is paid', () => {
  // A recurrence needs both the flag and a known frequency: 'weekly' without the flag and 'daily'
  // with it give nothing.
  const read = (isRecurring: boolean, frequency: string) => describe({ isRecurring, frequency }).recurrence;
  expect([read(true, 'weekly'), read(false, 'weekly'), read(true, 'daily')]).toEqual([
    t('TRANSAC_WEEKLY'),
    undefined,
    undefined,
  ]);
});

const row = describe({ reservationId: 'room', isRecurring: true, frequency: 'monthly' });
/**
 * Runs from 1 May to 1 June, around the payment's date.
 */
const period = { startDate: new Date(2026, 4, 1), endDate: new Date(2026, 5, 1) };

// An empty search finds the row, and case and accents don't matter. 'transac_p' matches the status
// key `TRANSAC_PAID` rather than its translation, and '2:30' is looked for in the formatted date.
test.each([
  ['', true],
  ['BÙDGET', true],
  ['12.34', true],
  ['paid', true],
  ['transac_p', true],
  ['month', true],
  ['2:30', true],
  ['13.00', false],
])('a search for "%s" finds it: %s', (search, isFound) => {
  expect(isShown(row, period, search)).toBe(isFound);
});

// Setting either end to the payment's own date hides it, because `isShown` compares with `<=` and
// `>=`.
test('neither end belongs to the period, nor does a payment without a date', () => {
  expect(isShown(row, { ...period, startDate: date }, '')).toBe(false);
  expect(isShown(row, { ...period, endDate: date }, '')).toBe(false);
  expect(isShown({ ...row, record: { ...payment, date: undefined } }, period, '')).toBe(false);
});

test("a receipt's number and address", () => {
  const unknown = t('UNKNOWN');
  const billingDetails = { address: '7 Orchard Row', zipCode: 'SE1', city: 'London' };
  // Relies on the order of the returned keys: number first, then address.
  const read = (change: Partial<UserTransaction>) => Object.values(getReceiptTexts({ ...payment, ...change }));
  // A transaction number settles the matter: the address reads as unknown although there are a
  // basket and billing details.
  expect(read({ payzenTransactionId: 'AB12', basketId: 'lunch', billingDetails })).toEqual(['AB12', unknown]);
  expect(read({ billingDetails })).toEqual([unknown, unknown]);
  expect(read({ basketId: 'lunch', billingDetails })).toEqual([unknown, '7 Orchard Row, SE1 London']);
  // A null postcode is dropped before joining, so no stray space precedes the city.
  expect(read({ basketId: 'lunch', billingDetails: { ...billingDetails, zipCode: null } })).toEqual([
    unknown,
    '7 Orchard Row, London',
  ]);
  // With a basket but no billing details the address is empty, not the text for unknown.
  expect(read({ basketId: 'lunch' })).toEqual([unknown, '']);
});
