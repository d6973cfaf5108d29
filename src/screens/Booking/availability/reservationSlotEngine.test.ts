/*
 * Checks how a day's opening hours, closures and bookings are cut into periods. Inputs are written
 * as short numbers and results are turned back into texts such as '9.5-24', so the tables can be
 * read as hours of Monday. The cases dwell on the edges: periods that touch, run over midnight or
 * began the day before.
 */
import {
  addTakenSlots,
  checkQuantitySlots,
  convertSlotTakenToMoment,
  createPreparationClosedSlots,
  getDayDetails,
  removeClosedHours,
} from './reservationSlotEngine';

/** A time of Monday, 1 June 2026, or of the days around it. */
const at = (hour: number, minute = 0) => new Date(2026, 5, 1, hour, minute);
const day = at(0);
/**
 * Passed as the current time, it lies before the tested day, so none of that day's hours count as
 * past.
 */
const yesterday = at(-12);

/**
 * Times are clock numbers, hour times 100 plus minutes: 930 is 9:30, and 2400 is the midnight that
 * ends the day.
 */
const slot = (start: number, end: number, reservationId: string) => ({ start, end, reservationId });
const period = (start: number, end: number) => ({ startMoment: at(start), endMoment: at(end) });
/**
 * Writes each period in hours since Monday 0:00, so 9:45 reads 9.75 and Tuesday at 10 reads 34.
 */
const hours = (periods: readonly { startMoment: Date; endMoment: Date }[]) =>
  periods.map(({ startMoment, endMoment }) =>
    [startMoment, endMoment].map((time) => (Number(time) - Number(day)) / 3_600_000).join('-'),
  );

test('taken slots stand on their day, in order', () => {
  expect(hours(convertSlotTakenToMoment([slot(930, 2400, 'b'), slot(0, 30, 'a')], day))).toEqual(['0-0.5', '9.5-24']);
});

// The last two columns are the results without and with `keepAll`. Bookings that only touch at 10
// share no time, so two units are never full there, and `keepAll` lists both bookings separately.
test.each([
  ['one unit', 1, [slot(900, 1100, 'a'), slot(1000, 1200, 'b')], ['9-11', '10-12'], ['9-11', '10-12']],
  ['two units', 2, [slot(900, 1100, 'a'), slot(1000, 1200, 'b')], ['10-11'], ['10-11']],
  ['two units, one after the other', 2, [slot(900, 1000, 'a'), slot(1000, 1100, 'b')], [], ['9-10', '10-11']],
  ['three units by one booking', 3, [1, 2, 3].map(() => slot(1400, 1500, 'a')), ['14-15'], ['14-15']],
])('when a resource is full: %s', (_, quantity, slots, full, all) => {
  const timed = convertSlotTakenToMoment(slots, day);
  expect(hours(checkQuantitySlots(timed, quantity))).toEqual(full);
  expect(hours(checkQuantitySlots(timed, quantity, true))).toEqual(all);
});

test('preparation closes the time around bookings', () => {
  const closed = createPreparationClosedSlots(15, [slot(1000, 1100, 'a')], day);
  expect(hours(closed)).toEqual(['9.75-10', '11-11.25']);
});

// 14:07 is minute 847, which rounds up to 855, or 14:15. The next day hasn't begun, so it starts
// at its full 1440.
test("today's minutes begin with the next quarter of an hour", () => {
  expect(getDayDetails(day, at(14, 7))).toMatchObject({ day: 0, dayStart: 855, dayEnd: 1440, startDate: day });
  expect(getDayDetails(at(24), at(14, 7))).toMatchObject({ day: 1, dayStart: 1440 });
});

// A closure that runs into tomorrow keeps its real end, 34, when open time is left before it. One
// that covers the day from yesterday to tomorrow leaves neither open time nor a closure of this
// day.
test.each([
  ['nothing', [], ['8-18'], []],
  ['a lunch break', [period(12, 13)], ['8-12', '13-18'], ['12-13']],
  ['the afternoon and tomorrow', [period(16, 34)], ['8-16'], ['16-34']],
  [
    'the afternoon and tomorrow, with a break before',
    [period(16, 34), period(12, 13)],
    ['8-12', '13-16'],
    ['16-34', '12-13'],
  ],
  ['since yesterday', [period(-5, 10)], ['10-18'], ['8-10']],
  ['the whole day', [period(0, 24)], [], ['8-18']],
  ['from yesterday to tomorrow', [period(-5, 30)], [], []],
])('closures: %s', (_, closures, open, closed) => {
  const openHours = [{ start: 480, end: 1080 }];
  const result = removeClosedHours(openHours, closures, day, yesterday);
  expect([hours(result.newOpenHour), hours(result.newClosedSlots)]).toEqual([open, closed]);
  // Seen from Tuesday at 6, Monday is over and its hours are dropped.
  expect(removeClosedHours(openHours, closures, day, at(30)).newOpenHour).toEqual([]);
});

test('a preset interval closes as a whole', () => {
  const preset = [{ start: 480, end: 1080, isLocked: true }];
  const { newOpenHour, newClosedSlots } = removeClosedHours(preset, [period(12, 13)], day, yesterday);
  expect([hours(newOpenHour), hours(newClosedSlots)]).toEqual([[], ['8-18']]);
});

// The first and last bookings reach outside the opening hours and are cut to 8 and 18. Those that
// meet at 11 leave no empty free piece between them.
test('open periods are divided into free and taken ones', () => {
  const open = { ...period(8, 18), isLocked: false, isHalfDay: false, isTaken: false };
  const taken = [slot(700, 900, 'a'), slot(1000, 1100, 'b'), slot(1100, 1200, 'c'), slot(1700, 1900, 'd')];
  const pieces = addTakenSlots([open], taken, day);
  expect(hours(pieces.filter(({ isTaken }) => isTaken))).toEqual(['8-9', '10-11', '11-12', '17-18']);
  expect(hours(pieces.filter(({ isTaken }) => !isTaken))).toEqual(['9-10', '12-17']);
  expect(addTakenSlots([open], [], day)).toEqual([open]);
});
