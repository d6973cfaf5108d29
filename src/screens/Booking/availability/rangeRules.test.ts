/*
 * Checks `validateBookDates` with a table of ranges, asked at a fixed 09:20 on a Monday, and then
 * closures, time zones and the helpers that move a date to the opening hours. A row of the table
 * states only what it needs: its resource is laid over `room` and its question over the range.
 * Refusals are compared in part, acceptances in full. The zone test passes no time, so the
 * building's clock has to supply it.
 */
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import type { OpenHoursEntry, Resource, TakenSlot } from '../resourceTypes';
import { type RangeQuestion, setDateHoursMins, setHalfDayDateHour, validateBookDates } from './rangeRules';

/** A time of Monday, 1 June 2026, or of the days after it. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
/**
 * Takes hours counted from Monday's midnight and gives minutes of the week, so 32 to 42 becomes
 * 1920 to 2520, Tuesday from 08:00 to 18:00.
 */
const entry = (start: number, end: number, marks?: Partial<OpenHoursEntry>) => ({
  start: start * 60,
  end: end * 60,
  ...marks,
});
/**
 * Open on Monday and Tuesday from 08:00 to 18:00 and on Sunday from 18:00 until the week ends; 168
 * hours are 10080 minutes, which have to count as the end of this week and not as minute 0 of the
 * next.
 */
const room: Resource = { _id: 'room', condoId: 'home', openHours: [entry(8, 18), entry(32, 42), entry(162, 168)] };
const taken = (reservationId: string, start: Date, end: Date): Pick<Resource, 'takenSlots'> => ({
  takenSlots: [{ day: '2026-06-01', takenSlots: [{ reservationId, start, end }] }],
});
/**
 * These bookings carry no `reservationId`, so no list of excluded ones can take them out of the
 * count.
 */
const two = (first: TakenSlot, second: TakenSlot) => [{ day: '2026-06-01', takenSlots: [first, second] }];

const halfDays = { openHours: [entry(8, 12, { isHalfDay: true }), entry(14, 18, { isHalfDay: true })] };
/**
 * The preset interval lies between ordinary ones, so a range can take it whole and go beyond it on
 * both sides without leaving the opening hours.
 */
const preset = { openHours: [entry(8, 10), entry(10, 12, { isLocked: true }), entry(12, 18)] };
const presetEvening = { openHours: [entry(18, 24, { isLocked: true })] };

/**
 * Gives one part of the expected answer, so that a row can spread it beside `END` where both ends
 * are refused.
 */
const START = (key: string, values = {}) => ({ start: t(key, values) });
const END = (key: string, values = {}) => ({ end: t(key, values) });
const isTaken = 'RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE';

type Case = [
  name: string,
  hours: [start: Date, end: Date],
  resource: Partial<Resource>,
  question: Partial<RangeQuestion>,
  answer: object,
];

// It is 09:20.
test.each<Case>([
  ['free', [at(10), at(11)], {}, {}, { status: 'available' }],
  ['in this minute', [at(9, 20), at(10)], {}, {}, { status: 'available' }],
  ['past', [at(9, 15), at(10)], {}, {}, { ...START('RESERVATION__PAST_DATE'), status: 'unavailable' }],
  ['ends before it starts', [at(11), at(10)], {}, {}, { ...END('RESERVATION__INVALID_END'), status: 'unavailable' }],
  [
    'a whole day that has begun',
    [at(9, 30), at(10)],
    { allowPassedWholeDayBook: true },
    { wholeDay: true },
    { status: 'available' },
  ],
  [
    'a morning that has begun',
    [at(9, 30), at(10)],
    { ...halfDays, allowPassedHalfDayBook: true },
    { isHalfDay: true, halfDaySlot: 'morning' },
    { status: 'available' },
  ],
  [
    'a morning that may not have begun',
    [at(9, 30), at(10)],
    halfDays,
    { isHalfDay: true, halfDaySlot: 'morning' },
    { ...START('RESERVATION__PAST_DATE'), status: 'unavailable' },
  ],
  ['after the closing', [at(17), at(19)], {}, {}, { ...END('RESERVATION__NOT_OPENED'), status: 'closed' }],
  ['to the end of the week', [at(163), at(168)], {}, {}, { status: 'available' }],
  ['too soon', [at(11), at(12)], { blockedHoursFromNow: 2 }, {}, { ...START(isTaken), status: 'unavailable' }],
  [
    'too far ahead',
    [at(34), at(35)],
    { limitEarlyBookingValue: 4, limitEarlyBookingScale: 'hours' },
    {},
    { ...START('RESA__EARLY_BOOK_ERROR', { VALUE: 4, SCALE: t('HOURS') }), status: 'unavailable' },
  ],
  [
    'a series too far ahead',
    [at(10), at(11)],
    { limitEarlyBookingValue: 2, limitEarlyBookingScale: 'months' },
    { form: { isRecurring: true, recurringEnd: { day: 1, month: 8, year: 2026 } } },
    { status: 'unavailable' },
  ],
  [
    'a part of a preset interval',
    [at(10), at(11)],
    preset,
    { resaForm: true },
    { ...START('RESERVATION__RESOURCE_BLOCKED_FROMTO', { START: '10:00 AM', END: '12:00 PM' }), status: 'unavailable' },
  ],
  ['a preset interval', [at(10), at(12)], preset, { resaForm: true }, { status: 'available' }],
  ['more than a preset interval', [at(9, 30), at(13)], preset, { resaForm: true }, { status: 'available' }],
  [
    'a preset interval to midnight, as forms write it',
    [at(18), at(23, 59)],
    { ...presetEvening, timeSlotMinutes: 60 },
    { resaForm: true },
    { status: 'available' },
  ],
  [
    'without enough notice',
    [at(9, 30), at(10)],
    { preparationTime: 90 },
    {},
    { ...START('RESERVATION__BOOK_IN_ADVANCE', { TIME: '1h30' }), status: 'unavailable' },
  ],
  [
    'while it is prepared',
    [at(12, 15), at(13)],
    { ...taken('other', at(11), at(12)), preparationTime: 30 },
    {},
    { ...START('RESERVATION__BOOK_PREPARATION_TIME', { TIME: `30 ${t('MINUTES')}` }), status: 'unavailable' },
  ],
  [
    'begins in a booking',
    [at(11, 30), at(13)],
    taken('other', at(11), at(12)),
    {},
    { ...START(isTaken), ...END(isTaken), status: 'booked' },
  ],
  [
    'goes on into a booking',
    [at(10), at(12)],
    taken('other', at(11), at(12)),
    {},
    { ...START(isTaken), status: 'booked' },
  ],
  [
    'between bookings',
    [at(10), at(11)],
    { takenSlots: two({ start: at(9), end: at(10) }, { start: at(11), end: at(12) }) },
    {},
    { status: 'available' },
  ],
  [
    'one of two units is left',
    [at(11), at(12)],
    { ...taken('other', at(11), at(12)), quantity: 2 },
    {},
    { status: 'available' },
  ],
  [
    'its own booking',
    [at(11), at(13)],
    taken('own', at(11), at(12)),
    { excludeReservations: ['own'] },
    { status: 'available' },
  ],
  [
    'its own whole day',
    [at(32), at(42)],
    {
      takenSlots: [{ day: '2026-06-02', takenSlots: [{ reservationId: 'own', start: at(32), end: at(42) }] }],
      quantity: 1,
    },
    { wholeDay: true, excludeReservations: ['own'] },
    { status: 'available' },
  ],
  [
    'no whole number of slots',
    [at(10), at(10, 50)],
    { timeSlotMinutes: 30 },
    {},
    { ...END('RESERVATION__RESOURCE_MIN_SLOT', { SLOT: 30, SLOTSCALE: t('MINUTES') }), status: 'unavailable' },
  ],
  [
    'too long',
    [at(10), at(12)],
    { durationMax: 90 },
    {},
    { ...END('RESA_MAXIMUM_DURATION_REACHED', { durationMax: 90 }), status: 'unavailable' },
  ],
  [
    'too short',
    [at(10), at(10, 15)],
    { durationMin: 30 },
    {},
    { ...END('RESA__RESOURCE_MIN_DURATION', { MINDURATION: 30 }), status: 'unavailable' },
  ],
])('%s', (_, [availabilityStartTime, availabilityEndTime], resource, question, answer) => {
  // A row's `openHours` replace those of the room altogether, and the fixed time keeps the rows
  // independent of the real clock.
  const range = { resource: { ...room, ...resource }, availabilityStartTime, availabilityEndTime, now: at(9, 20) };
  expect(validateBookDates({ ...range, ...question })).toMatchObject(answer);
  // `toMatchObject` would let an extra text under the start or the end pass, so an available range
  // is compared once more in full.
  if ('status' in answer && answer.status === 'available') {
    expect(validateBookDates({ ...range, ...question })).toEqual(answer);
  }
});

test('a closure that begins within the range closes it', () => {
  // From Monday 11:00 to Tuesday 06:00. The range from 10:00 to 12:00 lies within the opening
  // hours, so only the closure can refuse it.
  const resource = { ...room, closedIntervals: [{ start: at(11), end: at(30) }] };
  const { start, status } = validateBookDates({
    resource,
    availabilityStartTime: at(10),
    availabilityEndTime: at(12),
    now: at(9),
  });
  expect(status).toBe('closed');
  expect(start).toContain('Monday, June 1, 2026 11:00 AM');
});

test("what has passed is told by the building's clock, wherever the phone is", () => {
  const home = { _id: 'home', name: '', info: { timezone: 'Europe/Paris' } };
  const collection = jest.spyOn(Meteor, 'rawCollection').mockImplementation(() => ({ home }) as never);
  // In June, 08:30 in UTC is 10:30 in Paris, 09:30 in London and 04:30 in New York.
  jest.useFakeTimers({ now: new Date('2026-06-01T08:30:00Z') });
  for (const zone of ['Europe/London', 'Europe/Paris', 'America/New_York']) {
    // The zone has to be set before `at` builds its dates, since they are made on the device's
    // clock.
    setDeviceZone(zone);
    const ask = (hour: number) =>
      validateBookDates({ resource: room, availabilityStartTime: at(hour), availabilityEndTime: at(hour + 1) }).status;
    // Against 10:30 in Paris, ten has passed and eleven has not; by London's own clock ten would
    // still be ahead.
    expect([ask(10), ask(11)]).toEqual(['unavailable', 'available']);
  }
  jest.useRealTimers();
  collection.mockRestore();
});

test('days begin and end with the opening hours, and with half days where there are two', () => {
  const { openHours } = halfDays;
  // The start comes from the first entry of Monday and the end from the last, across the break
  // from 12:00 to 14:00.
  expect([setDateHoursMins(openHours, at(11)), setDateHoursMins(openHours, at(11), true)]).toEqual([at(8), at(18)]);
  // Hour 35 is Tuesday at 11:00, for which there are no hours here, so the date comes back
  // unchanged.
  expect(setDateHoursMins(openHours, at(35))).toEqual(at(35));
  expect(setHalfDayDateHour(openHours, at(11), false, 'afternoon')).toEqual(at(14));
  // With one half day left there is no pair to choose from, and the date stays as it is.
  expect(setHalfDayDateHour(openHours.slice(1), at(11), false, 'afternoon')).toEqual(at(11));
});
