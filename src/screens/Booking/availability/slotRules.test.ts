/*
 * Puts booking questions to the slot rules and compares the refusals they give for the start and
 * for the end. A table varies one small resource case by case, and the later tests take closures,
 * lanes of taken units, first openings and the rounding of "now" on their own. The current time is
 * handed in as an argument, so no clock is faked. Opening hours count minutes from Monday 00:00,
 * while taken stretches carry a YYYYMMDD day and HHmm times, and the helpers below build both
 * forms.
 */
import { t } from '~/translations';
import type { OpenHoursEntry, ResourceDetails, TakenStretch } from '../resourceTypes';
import {
  checkBookTakenSlots,
  getDatesFromNow,
  getFirstTodayLockedSlot,
  getFirstTodaySlot,
  shouldBeLockedSlot,
  validateBookDates,
} from './slotRules';

/** A time of Monday, 1 June 2026, or of the days after it. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
/**
 * Takes hours since Monday 00:00, so `entry(161, 168)` is Sunday from 17:00 to midnight, stored as
 * 9660 to 10080 minutes.
 */
const entry = (start: number, end: number, marks?: Partial<OpenHoursEntry>) => ({
  start: start * 60,
  end: end * 60,
  ...marks,
});
const room: ResourceDetails = { _id: 'room', condoId: 'home', openHours: [entry(8, 18), entry(161, 168)] };
const preset = { openHours: [entry(8, 10), entry(10, 12, { isLocked: true }), entry(12, 18)] };

const on = (date: number, ...slotsTaken: TakenStretch[]) => ({ resourceId: 'room', date, slotsTaken });
/**
 * The id defaults to the start time, so two stretches of one day count as different bookings
 * unless a case names them alike.
 */
const stretch = (start: number, end: number, reservationId = `${start}`, more: Partial<TakenStretch> = {}) => ({
  start,
  end,
  reservationId,
  ...more,
});

type Question = Parameters<typeof validateBookDates>[0];
const isTaken = 'RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE';

// It is 09:20.
test.each<[string, [Date, Date], Partial<ResourceDetails>, Partial<Question>, { start?: string; end?: string }]>([
  ['free', [at(10), at(11)], {}, {}, {}],
  ['to the end of the week', [at(161), at(168)], {}, {}, {}],
  ['past', [at(9), at(10)], {}, {}, { start: 'RESERVATION__PAST_DATE' }],
  ['past and closed', [at(7), at(10)], {}, {}, { start: 'RESERVATION__NOT_OPENED' }],
  ['past, but a preset interval', [at(8), at(10)], { openHours: [entry(8, 10, { isLocked: true })] }, {}, {}],
  ['a half day that has begun', [at(8), at(12)], { allowPassedHalfDayBook: true }, { halfDay: true }, {}],
  ['ends before it starts', [at(12), at(11)], {}, {}, { end: 'RESERVATION__INVALID_END' }],
  ['a part of a preset interval', [at(11), at(12)], preset, {}, { start: 'RESERVATION__RESOURCE_BLOCKED_FROMTO' }],
  ['more than a preset interval', [at(9, 30), at(13)], preset, {}, {}],
  [
    'a whole day with a preset interval',
    [at(9, 30), at(11)],
    { ...preset, allowWholeDayBook: true },
    { wholeDay: true },
    {},
  ],
  [
    'closed too, but above all too far ahead',
    [at(31), at(32)],
    { limitEarlyBookingValue: 1, limitEarlyBookingScale: 'hours' },
    {},
    { start: 'RESA__EARLY_BOOK_ERROR', end: 'RESERVATION__NOT_OPENED' },
  ],
  [
    'without enough notice',
    [at(9, 30), at(10)],
    { preparationTime: 30 },
    {},
    { start: 'RESERVATION__BOOK_IN_ADVANCE' },
  ],
  ['taken', [at(10), at(12)], {}, { takenSlots: [on(20260601, stretch(1100, 1300))] }, { start: isTaken }],
  [
    'taken by the booking that is changed',
    [at(10), at(12)],
    {},
    { takenSlots: [on(20260601, stretch(1100, 1300, 'own'))], excludedReservationId: 'own' },
    {},
  ],
  [
    'one of two units left',
    [at(10), at(16)],
    { quantity: 2 },
    { takenSlots: [on(20260601, stretch(1000, 1100), stretch(1400, 1500))] },
    {},
  ],
  [
    'both units taken',
    [at(10), at(16)],
    { quantity: 2 },
    { takenSlots: [on(20260601, stretch(1000, 1200), stretch(1100, 1300))] },
    { start: isTaken },
  ],
  ['as many units in use', [at(10), at(11)], { quantity: 2 }, { unitsInUse: 2 }, { start: isTaken }],
  [
    'no whole number of slots',
    [at(10), at(10, 50)],
    { timeSlotDuration: 30, timeSlotScale: 'minutes' },
    {},
    { end: 'RESERVATION__RESOURCE_MIN_SLOT' },
  ],
  [
    'a half day of any length',
    [at(10), at(10, 50)],
    { timeSlotDuration: 1, timeSlotScale: 'hours' },
    { halfDay: true },
    {},
  ],
  ['too short', [at(10), at(10, 15)], { durationMin: 30 }, {}, { end: 'RESA__RESOURCE_MIN_DURATION' }],
])('%s', (_, [start, end], resource, question, expected) => {
  // The question is spread last, so a case can replace `takenSlots`; a resource's `openHours` are
  // replaced whole, not merged. Where several rules are broken, the order of the checks decides:
  // 07:00 is both closed and past, and is told as closed. Two units with stretches 10:00–11:00 and
  // 14:00–15:00 fill one lane and leave a unit, while 10:00–12:00 and 11:00–13:00 overlap and need
  // both.
  const answer = validateBookDates({
    resource: { ...room, ...resource },
    start,
    end,
    takenSlots: [],
    now: at(9, 20),
    ...question,
  });
  // The values within the texts differ, their beginnings tell them apart.
  const beginning = (key?: string) => (key ? t(key).split(/ ?[{[]/)[0] : undefined);
  // This line proves that nothing was refused where nothing is expected, since the `toContain('')`
  // below passes with any text. It relies on `start` coming before `end` in the answer.
  expect(Object.values(answer).map(Boolean)).toEqual([Boolean(expected.start), Boolean(expected.end)]);
  expect(answer.start ?? '').toContain(beginning(expected.start) ?? '');
  expect(answer.end ?? '').toContain(beginning(expected.end) ?? '');
});

// The yearly stamps read as MMDDHHmm: 12241800 is 24 December 18:00, and 1020800 is padded to
// 01020800, 2 January 08:00. As the end is the smaller number, it falls in the following year, and
// 31 December lies inside.
test.each([
  [
    'on a day',
    { closedHours: [{ start: Date.UTC(2026, 11, 31, 9), end: Date.UTC(2026, 11, 31, 12) }] },
    'December 31, 2026 9:00 AM',
  ],
  ['over New Year', { yearlyClosedHours: [{ start: 12_241_800, end: 1_020_800 }] }, 'December 24, 2026 6:00 PM'],
])('closures %s are told with their dates, and close nothing else', (_, closures, text) => {
  // Open all week, so that only a closure can refuse the start.
  const openHours = [entry(0, 168)];
  // Months count from 0: the calls below ask about 31 December and 1 August.
  const ask = (month: number, day: number) =>
    validateBookDates({
      resource: { ...room, openHours, ...closures },
      start: new Date(2026, month, day, 10),
      end: new Date(2026, month, day, 11),
      takenSlots: [],
      now: at(9),
    }).start;
  expect(ask(11, 31)).toContain(text);
  expect(ask(7, 1)).toBeUndefined();
});

// Booking "b" runs over midnight and is therefore stored as two stretches, one on each day. "c" is
// pending, and counts only for the user who made it.
test('taken units: who counts, and when', () => {
  const slots = [
    on(
      20260601,
      stretch(900, 1000, 'a'),
      stretch(2200, 2400, 'b'),
      stretch(1100, 1200, 'c', { pending: true, userId: 'other' }),
    ),
    on(20260602, stretch(0, 800, 'b')),
  ];
  const ask = (start: Date, end: Date, more = {}) =>
    checkBookTakenSlots({ start, end, takenSlots: slots, userId: 'me', ...more }).map((lane) => lane.start);
  const text = (date: string, hour: string) => `${date}, ${hour}`;
  expect(ask(at(11), at(12))).toEqual([]);
  expect(ask(at(11), at(12), { userId: 'other' })).toEqual([text('06/01/2026', '11:00 AM')]);
  expect(ask(at(10, 15), at(11))).toEqual([]);
  // Half an hour of preparation widens 9:00–10:00 to 8:30–10:30, which meets 10:15. The answer
  // still names the booking's own start.
  expect(ask(at(10, 15), at(11), { preparationTime: 30 })).toEqual([text('06/01/2026', '9:00 AM')]);
  // The second day's stretch starts at the instant the first one ends, so both join into one lane
  // that starts at 10 PM.
  expect(ask(at(23), at(26))).toEqual([text('06/01/2026', '10:00 PM')]);
});

test('first openings and preset intervals', () => {
  // Both are found although it is already 15:00: the first opening of the day is meant, not the
  // next one.
  expect([getFirstTodaySlot(preset, at(15)), getFirstTodayLockedSlot(preset, at(15))]).toEqual([at(8), at(10)]);
  expect(getFirstTodaySlot(preset, at(30))).toBeUndefined();
  expect([shouldBeLockedSlot(preset, at(10)), shouldBeLockedSlot(preset, at(8))]).toEqual([at(12), undefined]);
});

// The pairs sit on both sides of the five-minute limit: at 9:10 the quarter 9:15 is just far
// enough away, at 9:11 it is not and 9:30 is taken.
test.each([
  [10, at(9, 15)],
  [11, at(9, 30)],
  [40, at(9, 45)],
  [41, at(10)],
])('%p minutes past nine, a search begins at %p', (minute, start) => {
  const { nowStartDate, nowEndDate } = getDatesFromNow(90, at(9, minute));
  expect([nowStartDate, nowEndDate.getTime() - nowStartDate.getTime()]).toEqual([start, 90 * 60_000]);
});
