/*
 * Opening hours, a price list and a range go through `count`, which turns the stretches from
 * getBookPricesPeriods into text such as "2 hour, 1 day, 2 hour", so that one string states units,
 * quantities and order. Opening hours are minutes from Monday 00:00, while ranges are real dates,
 * whose weekdays decide which hours apply. getPriceForDuration is called for the totals, which
 * also depend on the number of units and on the role.
 */
import type { OpenHoursEntry, PeriodName, PricePeriod } from '../resourceTypes';
import { getBookPricesPeriods, getPriceForDuration } from './prices';

/** The same hours on several weekdays, of which Monday is 0. */
const open = (days: number[], ...hours: [start: number, end: number, marks?: Partial<OpenHoursEntry>][]) =>
  days.flatMap((day) =>
    hours.map(([start, end, marks]) => ({ start: (day * 24 + start) * 60, end: (day * 24 + end) * 60, ...marks })),
  );
const weekdays = [0, 1, 2, 3, 4];
const everyDay = [...weekdays, 5, 6];
const halfDay = { isHalfDay: true };

const office = open(weekdays, [8, 18]);
/**
 * Closed from 12:00 to 14:00, so a booking from 9:00 to 17:00 counts 3 + 3 hours instead of 8.
 */
const withBreak = open(weekdays, [8, 12], [14, 18]);
const halfDays = open(weekdays, [8, 12, halfDay], [14, 18, halfDay]);
/**
 * Monday's second slot ends at minute 1440, where Tuesday starts. A range that ends at 23:59 has
 * to reach that minute, or the slot wouldn't count as a half day.
 */
const evening = open(weekdays, [12, 18, halfDay], [18, 24, halfDay]);
const always = open(everyDay, [0, 24]);

/**
 * Prices are given without tax and 20 percent is added: 10 becomes 12. A price of 0 stays 0 both
 * ways, which makes it free.
 */
const priceList = (prices: Partial<Record<PeriodName, number>>) =>
  Object.entries(prices).map(([period, price]) => ({
    period: period as PeriodName,
    priceInclVat: price * 1.2,
    priceExclVat: price,
  }));
/**
 * With a T and no offset, a date is read in this device's time zone, so 08:00 stays 08:00 wherever
 * the tests run.
 */
const rangeOf = (text: string) => {
  const [start = '', end = ''] = text.split(' to ').map((date) => date.replace(' ', 'T'));
  return { start: new Date(start), end: new Date(end) };
};
/**
 * Neighbouring stretches of one unit arrive merged, so three days read "3 day". No stretches give
 * an empty text.
 */
const count = (prices: PricePeriod[], range: string, openHours: OpenHoursEntry[]) =>
  getBookPricesPeriods(prices, rangeOf(range), openHours)
    .map(({ quantity, unit }) => `${quantity} ${unit}`)
    .join(', ');

// 1 June 2026 is a Monday.
test.each([
  ['days', office, { hour: 10, day: 60 }, '2026-06-01 08:00 to 2026-06-03 18:00', '3 day'],
  ['hours', office, { hour: 10, day: 60 }, '2026-06-01 09:00 to 2026-06-01 17:00', '8 hour'],
  ['days and hours', office, { hour: 10, day: 60 }, '2026-06-01 16:00 to 2026-06-03 10:00', '2 hour, 1 day, 2 hour'],
  ['an hour and a half', office, { hour: 10 }, '2026-06-01 09:00 to 2026-06-01 10:30', '1.5 hour'],
  ['100 minutes, rounded up', office, { hour: 10 }, '2026-06-01 09:00 to 2026-06-01 10:40', '1.67 hour'],
  ['a part of a day, not rounded up', office, { day: 60 }, '2026-06-01 08:00 to 2026-06-01 13:30', '0.55 day'],
  ['no closed hours', withBreak, { hour: 10, day: 60 }, '2026-06-01 09:00 to 2026-06-01 17:00', '6 hour'],
  ['a half day', halfDays, { halfday: 30 }, '2026-06-01 08:00 to 2026-06-01 12:00', '1 halfday'],
  ['two for a whole day', halfDays, { halfday: 30 }, '2026-06-01 08:00 to 2026-06-01 18:00', '2 halfday'],
  ['one that ends the day', evening, { halfday: 30 }, '2026-06-01 18:00 to 2026-06-01 23:59', '1 halfday'],
  [
    'hours up to a half day',
    evening,
    { hour: 10, halfday: 30 },
    '2026-06-01 17:00 to 2026-06-02 00:00',
    '1 hour, 1 halfday',
  ],
  ['the days of a week', office, { day: 60 }, '2026-06-01 08:00 to 2026-06-05 18:00', '5 day'],
  ['weeks', always, { week: 200 }, '2026-06-01 00:00 to 2026-06-15 00:00', '2 week'],
  ['a month', office, { day: 60, month: 900 }, '2026-06-15 08:00 to 2026-07-14 18:00', '1 month'],
  ['days, when the last is missing', office, { day: 60, month: 900 }, '2026-06-15 08:00 to 2026-07-13 18:00', '21 day'],
  [
    'one month from the 31st',
    office,
    { day: 60, month: 900 },
    '2026-08-31 08:00 to 2026-10-01 18:00',
    '1 month, 1 day',
  ],
  [
    'a day without a price by the hour',
    office,
    { hour: 10, week: 200 },
    '2026-06-01 08:00 to 2026-06-01 18:00',
    '10 hour',
  ],
  [
    'an hour without a price by the day',
    office,
    { day: 60, week: 200 },
    '2026-06-01 09:00 to 2026-06-01 14:00',
    '0.5 day',
  ],
  ['a week without a price by the day', office, { hour: 10, day: 60 }, '2026-06-01 08:00 to 2026-06-08 08:00', '5 day'],
  [
    'hours once that are listed twice',
    [...office, ...open(weekdays, [8, 18, halfDay])],
    { hour: 10 },
    '2026-06-01 09:00 to 2026-06-01 11:00',
    '2 hour',
  ],
  ['nothing before the opening', office, { hour: 10 }, '2026-06-01 06:00 to 2026-06-01 09:00', ''],
  ['nothing that is free', halfDays, { halfday: 0 }, '2026-06-01 08:00 to 2026-06-01 18:00', ''],
])('prices %s', (_, openHours, prices, range, expected) => {
  // Quantities are rounded up to hundredths: 100 minutes give 10000 / 60 = 166.67, so 1.67 hours.
  // Multiplying before dividing keeps 330 of 600 minutes at exactly 55, so 0.55 day.
  expect(count(priceList(prices), range, openHours)).toBe(expected);
});

test("the clock of a building doesn't change with this device's", () => {
  // In New York, 8 March 2026 has 23 hours.
  expect(count(priceList({ hour: 10 }), '2026-03-08 00:00 to 2026-03-08 12:00', always)).toBe('12 hour');
  // Reckoned in elapsed time, the second day would fall an hour short and count as 0.96 day.
  expect(count(priceList({ day: 60 }), '2026-03-07 00:00 to 2026-03-09 00:00', always)).toBe('2 day');
});

test('hours that lead nowhere are left out', () => {
  // A half day that ends where it starts could never move the cursor on, so it has to go before
  // the cutting starts.
  const broken = [{ start: 480, end: 480, isHalfDay: true }, ...office];
  expect(count(priceList({ hour: 10 }), '2026-06-01 08:00 to 2026-06-01 10:00', broken)).toBe('2 hour');
});

test('a price counts for each unit of a resource, and not for managers', () => {
  const price = (role: string) =>
    getPriceForDuration(priceList({ hour: 10, day: 60 }), rangeOf('2026-06-01 16:30 to 2026-06-02 18:00'), office, 3, {
      role,
    });
  // 1.5 hours x 12 x 3 units are 54 and one day x 72 x 3 is 216, together 270.
  expect(price('occupant')).toMatchObject({
    totalPrice: 270,
    totalPriceExclVat: 225,
    pricesDetails: { hour: { quantity: 1.5, priceInclVat: 54 }, day: { quantity: 1, priceExclVat: 180 } },
  });
  // Managers skip the cutting altogether, and each unit keeps its line of zeros.
  expect(price('manager')).toMatchObject({ totalPrice: 0, pricesDetails: { day: { quantity: 0 } } });
});

// Half days have no other unit to fall back on, so a price by the hour doesn't help here. A list
// with nothing but zeros returns early, without an error.
test('a time that has no price is told from a free one', () => {
  expect(() => count(priceList({ hour: 10 }), '2026-06-01 08:00 to 2026-06-01 12:00', halfDays)).toThrow('halfday');
});
