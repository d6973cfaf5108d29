import type { Booking } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import { displaySection, getDayTitle, getFeedCriteria, getListedBooking, isCalledOff } from './bookingFeedRules';

const homes = { london: { _id: 'london', name: '', info: { timezone: 'Europe/London' } } };
beforeEach(() => {
  jest.spyOn(Meteor, 'rawCollection').mockImplementation((name) => (name === 'condos' ? homes : {}) as never);
  jest.spyOn(Meteor, 'user', 'get').mockReturnValue({ _id: 'ann', role: 'occupant' });
});
afterEach(() => jest.restoreAllMocks());

const hour = 3_600_000;
/** From an hour of a day in March to so many hours later, in London. */
const from = (day: number, at: number, hours: number, change: Partial<Booking> = {}): Booking => {
  const startUTC = Date.UTC(2026, 2, day, at);
  const toTime = (moment: number) => {
    const date = new Date(moment);
    const time = date.toISOString().slice(11, 16);
    return { day: date.getUTCDate(), month: date.getUTCMonth() + 1, year: date.getUTCFullYear(), time };
  };
  const endUTC = startUTC + hours * hour;
  return {
    _id: `${day} ${at}`,
    condoId: 'london',
    resourceId: 'room',
    status: 'validated',
    startTime: toTime(startUTC),
    endTime: toTime(endUTC),
    startUTC,
    endUTC,
    bookedBy: 'ann',
    bookedFor: 'ann',
    isFree: true,
    ...change,
  };
};
const toEntry = ({ _id, startUTC }: Booking) => ({ itemId: _id, date: new Date(startUTC) });
const picked = (day: number) => ({
  dateString: `2026-03-0${day}`,
  day,
  month: 3,
  year: 2026,
  timestamp: new Date(2026, 2, day).getTime(),
});

test('the server counts months from 0, and an empty day is none', () => {
  const options = { dateObject: picked(3) };
  expect(getFeedCriteria(options).dateObject?.month).toBe(2);
  expect(options.dateObject.month).toBe(3);
  expect(getFeedCriteria({ dateObject: {} })).toEqual({ dateObject: {} });
});

test.each([
  ['on the next day', from(2, 9, 1), from(3, 9, 1), {}, true],
  ['on the same day', from(3, 9, 1), from(3, 22, 1), {}, false],
  // Here it is still the day before.
  ['just after midnight in London', from(2, 23, 1), from(3, 1, 1), {}, true],
  ['on a picked day', from(2, 9, 72), from(3, 9, 1), { dateObject: picked(3) }, false],
  ['with the empty day of the filters', from(2, 9, 1), from(3, 9, 1), { dateObject: {} }, true],
  ['while one of a series lasts', from(2, 9, 72, { isRecurring: true }), from(3, 9, 1), {}, false],
])('a booking after another %s opens a day: %s', (_, previous, booking, options, opensDay) => {
  const item = { ...toEntry(booking), prev: toEntry(previous) };
  expect(displaySection(item, booking, previous, options)).toBe(opensDay);
  expect(displaySection(toEntry(booking), booking, undefined, options)).toBe(true);
});

test.each([
  ['within the day', from(3, 9, 1), 'all', 'Tuesday, March 3, 2026'],
  ['over several days', from(1, 9, 96), 'all', 'Tuesday, March 3, 2026'],
  ['until midnight', from(3, 22, 2), 'all', 'Tuesday, March 3, 2026'],
  ['that is over by then', from(1, 9, 1), 'today', undefined],
] as const)('a picked day heads a booking %s', (_, booking, dateFilter, title) => {
  const listed = getListedBooking(booking, { dateFilter, dateObject: picked(3) });
  expect(listed && getDayTitle(listed)).toBe(title);
});

test('one of a series that ends past midnight has its card', () => {
  const late = from(3, 22, 4, { isRecurring: true });
  expect(getListedBooking(late, { dateFilter: 'future' })).toBe(late);
});

test('what was cancelled, rejected, or handed over is called off', () => {
  const next = { startUTC: Date.now() + hour, endUTC: Date.now() + 2 * hour };
  const states: Partial<Booking>[] = [
    {},
    { status: 'cancelled', validatedBy: 'chief' },
    { status: 'rejected' },
    { status: 'pending', endUTC: Date.now() - hour },
    { bookedFor: 'bob' },
  ];
  expect(states.map((state) => isCalledOff(from(3, 9, 1, { ...next, ...state })))).toEqual([
    false,
    true,
    true,
    true,
    true,
  ]);
});
