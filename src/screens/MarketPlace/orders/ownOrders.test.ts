/*
 * Checks what an occupant's order lists show: the price text and icons of one order, then the rows
 * of whole lists with their day headings. Each order is named by its title, so the same word
 * serves as id, as text to search for and as expected output. The current time is fixed at ten on
 * 16 March 2027 and passed in, which keeps "today" and "yesterday" stable.
 */
import { readDate } from '~/core/dates';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import { getHistoryRows, getMeansIcons, getPriceText, getUpcomingRows, type OwnOrderRow } from './ownOrders';

const now = readDate(new Date(2027, 2, 16, 10));

/**
 * The given members are spread last and so replace the defaults, which make 2 × 12.50 = 25.
 */
const create = (_id: string, members: Partial<MarketOrder> = {}): MarketOrder => ({
  _id,
  condoId: 'house',
  userId: 'occupant',
  serviceId: 'service',
  title: _id,
  createdAt: now.toDate(),
  validatedAt: now.toDate(),
  price: '12.50',
  quantity: '2',
  ...members,
});

const subscription = { use_recurring_service: true, transactionId: 'payment' };

// A code lowers the price that is shown, but credits and tab only change the icons, since they are
// means of payment. In the row that is covered to the cent, 0.10 × 3 less 0.1 and 0.2 leaves a
// tiny floating-point rest; rounded to cents it is 0, so no card appears.
test.each<[string, Partial<MarketOrder>, string, string[]]>([
  ['a card pays', {}, 'Paid €25.00', ['visa']],
  ['a code makes cheaper', { promoCode: { valid: true, reduc: 5 }, cardType: 'AMEX' }, 'Paid €20.00', ['amex']],
  ['a code overpays', { promoCode: { valid: true, reduc: 30 } }, t('NO_PRICE'), []],
  ['is free', { price: '0.00' }, t('NO_PRICE'), []],
  ['is paid on site', { payment_location: 'Bar', promoCode: { valid: true, reduc: 5 } }, 'To be paid €20.00', []],
  ['credits pay in part', { useCredits: true, creditsInEuro: 12.5 }, 'Paid €25.00', ['visa', 'companyCredits']],
  [
    'credits and tab cover to the cent',
    { price: '0.10', quantity: 3, useCredits: true, creditsInEuro: 0.1, useCompanyTab: true, tabUsed: 0.2 },
    'Paid €0.30',
    ['companyCredits', 'companyTab'],
  ],
  ['repeats', subscription, 'Paid €25.00', ['visa']],
  ['repeats, and is paid on its day', { use_recurring_service: true }, 'To be paid €25.00', ['visa']],
  ['a bank has refused', { ...subscription, payment_status: 'REFUSED' }, 'To be paid €25.00', ['visa']],
  ['waits for its CVC', { ...subscription, need_confirm_cvc: true }, 'To be paid €25.00', ['visa']],
])('an order that %s', (_, members, text, icons) => {
  const order = create('order', members);
  expect(getPriceText(order, 'EUR')).toBe(text);
  expect(getMeansIcons(order)).toEqual(icons);
});

const write = (rows: OwnOrderRow[]) => rows.map((row) => ('day' in row ? row.day : row.order._id));
const slot = (day_selected: string, time_slot: string) => ({ use_time_slot: true, day_selected, time_slot });

test('open orders stand under their days: the next one first, or the last of past ones', () => {
  const orders = [
    create('tomorrow', slot('17/03/2027', '08:00')),
    create('noon', slot('16/03/2027', '12:00')),
    create('without a slot'),
    create('yesterday', slot('15/03/2027', '09:00')),
    create('cancelled', { payment_status: 'CANCELED' }),
  ];
  // The 'past' filter only turns the order of the rows here; it drops none of them.
  const list = (filter: 'past' | '', text = '') =>
    write(getUpcomingRows(orders, { text, filter, currency: 'EUR', now }));
  const [today, yesterday] = [t('TODAY'), t('YESTERDAY')];
  const tomorrow = 'Wednesday, March 17, 2027';
  expect(list('')).toEqual([yesterday, 'yesterday', today, 'without a slot', 'noon', tomorrow, 'tomorrow']);
  expect(list('past')).toEqual([tomorrow, 'tomorrow', today, 'noon', 'without a slot', yesterday, 'yesterday']);
  expect(list('', 'NOON')).toEqual([today, 'noon']);
  // Four orders and three days: the search also looks in the price text.
  expect(list('', '€25.0').length).toBe(7);
  // An unclosed bracket must simply find nothing; read as a regular expression it would throw.
  expect(list('', '(noon')).toEqual([]);
});

test('past orders are also found by who served them, and where', () => {
  const orders = [create('tea', { archivedAt: now.toDate() }), create('cake', { archivedAt: now.toDate() })];
  const describe = ({ _id }: MarketOrder) => (_id === 'tea' ? ['Zoé Keller', 'Bar'] : ['Tom Marsh', 'Canteen']);
  // The search text has no accent and still finds "Zoé".
  expect(write(getHistoryRows(orders, { text: 'zoe', now, describe }))).toEqual([t('TODAY'), 'tea']);
});
