/*
 * Checks the rules for an order's times, its cancelling, its place, its payment and the list
 * filters against a fixed moment, 10:05 on 16 March 2027. A single base order with a slot at nine
 * that morning is spread with the changes of each table row, so a row shows only what matters to
 * its case. The functions that depend on the clock are handed that moment and never read the real
 * time. Expected texts are written out in English with 12-hour times, so they also depend on the
 * translations and the local format.
 */
import { readText } from '~/core/dates';
import type { MarketOrder } from '../order';
import type { UserTransaction } from '../transaction';
import { getDayTime, isInFilter } from './orderFilter';
import {
  getAmountToRepay,
  getManagerPaymentLines,
  getPaymentLines,
  getPaymentState,
  getTotalWithReductions,
} from './orderPayment';
import { getLocation, getOwnTotal, getTotal } from './orderTexts';
import {
  canBeCanceled,
  getCancelBeforeDate,
  getDueTime,
  getEndTime,
  getStart,
  hasStarted,
  isOnTime,
} from './orderTimes';

const at = (text: string) => readText(text, 'DD/MM/YYYY HH:mm');
const now = at('16/03/2027 10:05');

/**
 * Kept apart from the order because the tests of getEndTime need only these fields and a length.
 */
const slot = { day_selected: '16/03/2027', time_slot: '09:00' };
const order: MarketOrder = {
  _id: 'order',
  condoId: 'house',
  userId: 'occupant',
  serviceId: 'breakfast',
  title: 'Breakfast',
  createdAt: now.toDate(),
  validatedAt: at('15/03/2027 12:00').toDate(),
  use_time_slot: true,
  ...slot,
};

// The third column cuts the length to whole units, the fourth keeps fractions: '1.5' hours count
// as 60 minutes or as 90. A missing scale means minutes, and the hour wraps at midnight: 540 +
// 1000 = 1540, less 1440 leaves 100, which is 1:40 AM. A missing duration counts as 0.
test.each([
  [30, 'minutes', '9:30 AM', '9:30 AM'],
  ['1.5', 'hours', '10:00 AM', '10:30 AM'],
  [2, 'days', '9:00 AM', '9:00 AM'],
  [1000, undefined, '1:40 AM', '1:40 AM'],
  [undefined, 'hours', '9:00 AM', '9:00 AM'],
])('a slot at nine that lasts %p %s ends at %s, or %s to the minute', (duration, scale, cut, exact) => {
  const lasting = { ...slot, time_slot_duration: duration, time_slot_scale: scale };
  expect([getEndTime(lasting), getEndTime(lasting, true)]).toEqual([cut, exact]);
});

// Counts of zero are left out, so 30 minutes show no hours. From one day on only whole days are
// told: two days and some three hours read as 2 days. More than three days become "Overdue".
test.each([
  ['16/03/2027 10:05', ''],
  ['16/03/2027 10:04', 'Due 1 minutes ago'],
  ['16/03/2027 09:35', 'Due 30 minutes ago'],
  ['16/03/2027 08:00', 'Due 2 hours 5 minutes ago'],
  ['14/03/2027 07:00', 'Due 2 day(s) ago'],
  ['11/03/2027 10:05', 'Overdue'],
])('an order that is due at %s: "%s"', (due, text) => {
  const [day_selected, time_slot] = due.split(' ');
  expect(getDueTime({ ...order, day_selected, time_slot }, now)).toBe(text);
  // The same moment now comes from validatedAt. The slot fields are still there, but with
  // use_time_slot off they must not count.
  const withoutSlot = { ...order, use_time_slot: false, validatedAt: at(due).toDate() };
  expect(getDueTime(withoutSlot, now)).toBe(text);
  expect(isOnTime(withoutSlot, now)).toBe(text === '');
  // A served order has no due moment at all, so it is neither overdue nor on time.
  const isOver = { ...withoutSlot, archivedAt: now.toDate() };
  expect([getDueTime(isOver, now), isOnTime(isOver, now)]).toEqual(['', false]);
});

// A notice moves the limit forward from now: 2 hours give 12:05 today, which leaves tomorrow at
// nine open, while 1 day gives 10:05 tomorrow, which is already too late for it. Managers skip the
// notice, but not the rule that the order mustn't have started.
test.each([
  ['17/03/2027 09:00', 2, 'hours', false, true],
  ['17/03/2027 09:00', '1', 'days', false, false],
  ['17/03/2027 09:00', '1', 'days', true, true],
  ['16/03/2027 18:00', undefined, undefined, false, true],
  ['16/03/2027 10:00', undefined, undefined, true, false],
])(
  'an order for %s with a notice of %p %s can be cancelled by a manager (%p): %p',
  (start, duration, scale, role, can) => {
    const [day_selected, time_slot] = start.split(' ');
    const service = { cancel_before_duration: duration, cancel_before_scale: scale };
    const coming = { ...order, day_selected, time_slot };
    expect(canBeCanceled(coming, service, role, now)).toBe(can);
    expect(canBeCanceled({ ...coming, canceled: true }, service, role, now)).toBe(false);
    expect(canBeCanceled({ ...coming, time_slot: undefined }, service, role, now)).toBe(false);
    // For occupants the limit and the answer must be opposites. This holds because no row starts
    // exactly at the limit, where isBefore and isAfter would both be false.
    if (!role) expect(getStart(coming).isBefore(getCancelBeforeDate(service, now))).toBe(!can);
  },
);

test('an order without a slot lasts all day', () => {
  expect(hasStarted(order, now)).toBe(true);
  // Without a slot whole days are compared, so an order of today hasn't started yet.
  expect(hasStarted({ ...order, use_time_slot: false, time_slot: undefined }, now)).toBe(false);
  // A missing day gives an invalid date, which counts as started.
  expect(hasStarted({ ...order, day_selected: undefined }, now)).toBe(true);
});

// The room wins over any other place, and pick-up over drop-off. The ways follow a fixed order,
// whatever the order of the fields. A location without its flag is ignored.
test.each([
  [
    { delivered_by_staff: true, drop_off: true, drop_off_location: 'Desk' },
    'Your room (Delivered by staff) (Drop off)',
  ],
  [{ pick_up: true, pick_up_location: 'Bar', drop_off: true, drop_off_location: 'Desk' }, 'Bar (Drop off) (Pick up)'],
  [{ drop_off_location: 'Desk' }, ''],
])('an order with %j changes hands at "%s"', (delivery, text) => {
  expect(getLocation(delivery)).toBe(text);
});

describe('payment', () => {
  // Worth 2 × 10 = 20, of which credits take 3 and the code 5, so 12 are left to pay.
  const paid: MarketOrder = {
    ...order,
    price: '10',
    quantity: '2',
    transactionId: 'payment',
    cardType: 'MASTERCARD',
    useCredits: true,
    creditsUsed: 30,
    creditsInEuro: 3,
    promoCode: { code: 'SPRING', reduc: 5, valid: true },
  };
  const texts = (lines: { text: string; details?: string[] }[]) =>
    lines.map(({ text, details = [] }) => [text, ...details].join(' / '));

  test('the price counts whole, what was paid without what was taken off', () => {
    expect([getTotal(paid, 'EUR'), getTotalWithReductions(paid)]).toEqual(['€20.00', 12]);
    expect(texts(getPaymentLines(paid, 'EUR'))).toEqual([
      'Payment has already been made (€12.00) / Promotional code SPRING (€5.00)',
      '30 credits used (€3.00)',
    ]);
    // 1250 cents times 2; the credits and the code of the order don't lower what is repaid.
    expect(getAmountToRepay({ ...paid, price: '12.50' })).toBe(2500);
    expect([null, '', '0', 'free'].map((price) => getTotal({ ...paid, price }, 'EUR'))).toEqual(['-', '-', '-', '-']);
  });

  // Without a quantity the occupant reads a zero price, even if the price is missing too, while
  // managers read a dash.
  test.each([
    [{}, '€20.00', '€20.00'],
    [{ price: '0' }, '-', '-'],
    [{ quantity: undefined }, '€0.00', '-'],
    [{ quantity: 0, price: null }, '€0.00', '-'],
  ])('an order with %j costs its occupant "%s", and reads "%s" for managers', (change, own, served) => {
    const changed = { ...paid, ...change };
    expect([getOwnTotal(changed, 'EUR'), getTotal(changed, 'EUR')]).toEqual([own, served]);
  });

  // The first two rows fix the order of the checks: a refusal beats a missing CVC, and a missing
  // CVC beats a missing price.
  test.each([
    [{ payment_status: 'REFUSED', need_confirm_cvc: true }, 'refused'],
    [{ need_confirm_cvc: true, price: null }, 'unconfirmed'],
    [{ payment_status: 'CANCELED' }, 'cancelled'],
    [{ price: '0' }, 'none'],
    [{}, 'settled'],
  ])('an order with %j is %s for its occupant', (change, state) => {
    expect(getPaymentState({ ...paid, ...change })).toBe(state);
  });

  const transaction = { status: 'AUTHORISED' } as UserTransaction;
  // The base order has used credits itself, yet the first row expects no line for them: managers
  // see those of the transaction. When it has both kinds of credits, only the 30 appear and the 9
  // personal ones don't.
  test.each<[string, Partial<MarketOrder>, Partial<UserTransaction> | null, string[]]>([
    ['paid', {}, {}, ['Payment has already been made / Promotional code SPRING (€5.00)']],
    ['refused', { promoCode: null }, { status: 'REFUSED' }, ['Payment has failed']],
    ['paid on site', { payment_location: 'Bar' }, {}, ['Payment will be requested / Payment location: Bar']],
    ['paid on site, and cancelled', { payment_location: 'Bar', canceled: true }, {}, ['Payment has been canceled']],
    [
      'covered by credits and tab',
      {},
      { creditsUsed: 30, creditsInEuro: 3, persoCreditsUsed: 9, tabUsed: 4 },
      ['30 credits used (€3.00)', 'Company tab used (€4.00)'],
    ],
    ['without a payment', { transactionId: undefined }, null, ['Paid outside the app']],
    ['without a payment, and repeats', { transactionId: undefined, use_recurring_service: true }, null, []],
    ['free', { transactionId: undefined, price: '0' }, null, []],
  ])('managers see of an order that is %s', (_, change, paidWith, lines) => {
    // A null stays null, which stands for an order without a transaction.
    const payment = paidWith && { ...transaction, ...paidWith };
    expect(texts(getManagerPaymentLines({ ...paid, ...change }, payment, 'EUR'))).toEqual(lines);
  });
});

test.each([
  ['16/03/2027 00:00', true, true, false],
  ['16/03/2027 09:40', true, false, true],
  ['16/03/2027 23:59', true, false, true],
  ['17/03/2027 08:00', false, false, true],
  ['15/03/2027 12:00', false, true, false],
])('an order for half an hour from %s is of today (%p), past (%p) or upcoming (%p)', (start, ...expected) => {
  // Date.UTC takes the digits of the row as they are, with months counted from 0, so 2 is March.
  // The end is 1,800,000 ms, or half an hour, later: 09:40 runs until 10:10 and is still upcoming
  // at 10:05.
  const reading = Date.UTC(2027, 2, Number(start.slice(0, 2)), Number(start.slice(11, 13)), Number(start.slice(14)));
  const expectedOrder = { expectedDate: reading, endDurationAt: reading + 1_800_000, use_time_slot: true };
  const dayTime = getDayTime(now);
  const is = (filter: 'today' | 'past' | 'upcoming' | '') => isInFilter(expectedOrder, filter, dayTime);
  expect([is('today'), is('past'), is('upcoming')]).toEqual(expected);
  // An empty filter lets a dated order through, but not one without any dates.
  expect([is(''), isInFilter({}, '', dayTime)]).toEqual([true, false]);
});
