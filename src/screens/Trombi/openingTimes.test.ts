import {
  addRange,
  changeHours,
  closeWeek,
  type EditedWeek,
  getBounds,
  isValidWeek,
  openWeek,
  removeRange,
  setHourOf,
  setOpen24,
  toggleAllDays,
  toggleDay,
} from './openingTimes';
import type { ScheduleType } from './schedule';

const [monday, saturday, sunday] = [[1], [6], [0]];
const morning = { start: '09:00', end: '12:00' };
const usual = { start: '08:00', end: '20:00' };
/** Monday is open in the morning, the weekend is closed. */
const schedule: ScheduleType = [
  { dow: [1], open: true, openHours: [morning] },
  { dow: [2], open: true, openHours: [usual] },
  { dow: [6], open: false, openHours: [] },
  { dow: [0], open: false, openHours: [] },
];
const week = openWeek(schedule);
const hoursOf = ({ days }: EditedWeek) =>
  days.map(({ openHours }) => openHours.map(({ start, end }) => `${start}-${end}`).join());

test('a day that opens gets hours, and keeps those that it had', () => {
  const opened = toggleDay(week, saturday);
  expect(hoursOf(opened)[2]).toBe('08:00-20:00');
  const closed = toggleDay(opened, monday);
  expect(closeWeek(closed)[0]).toMatchObject({ open: false, start: '00:00', end: '00:01', openHours: [] });
  expect(hoursOf(toggleDay(closed, monday))[0]).toBe('09:00-12:00');
});

test('shared hours are those of the first open day, and change on all open days at once', () => {
  const shared = toggleAllDays(week, true);
  expect(hoursOf(shared)).toEqual(['09:00-12:00', '09:00-12:00', '', '']);
  const later = changeHours(changeHours(shared, undefined, setHourOf(0, 'end', '13:30')), undefined, addRange);
  expect(hoursOf(later).slice(0, 2)).toEqual(Array(2).fill('09:00-13:30,13:30-23:00'));
  expect(later.days[0]).toMatchObject({ start: '09:00', end: '23:00' });
  expect(hoursOf(toggleDay(later, sunday))[3]).toBe('09:00-13:30,13:30-23:00');
  expect(hoursOf(toggleAllDays(later, false))).toEqual(hoursOf(later));
});

test('shared hours are saved for a day that opens after they were chosen', () => {
  const closed = toggleAllDays(toggleDay(week, [2]), true);
  const saved = closeWeek(toggleDay(closed, [2]));
  expect(saved.map(({ openHours }) => openHours)).toEqual([[morning], [morning], [], []]);
});

test('a week can’t be saved without an open day, or with hours that end as they begin', () => {
  const nobody = toggleDay(toggleDay(week, monday), [2]);
  const late = changeHours(week, monday, setHourOf(0, 'end', '23:00'));
  const empty = changeHours(late, monday, addRange);
  expect([week, nobody, late, empty].map(isValidWeek)).toEqual([true, false, true, false]);
  // Also on a day that is closed.
  expect(isValidWeek(toggleDay(empty, monday))).toBe(false);
  expect(isValidWeek(changeHours(empty, monday, removeRange(1)))).toBe(true);
  expect(hoursOf(changeHours(week, monday, removeRange(0)))[0]).toBe('09:00-12:00');
});

test('day and night, for one day or for all open ones', () => {
  const one = setOpen24(week, true, monday);
  expect(hoursOf(one).slice(0, 2)).toEqual(['00:00-24:00', '08:00-20:00']);
  expect(setOpen24(week, true).days.map(({ open24 }) => open24)).toEqual([true, true, false, false]);
});

test('a schedule that knows one range a day is read, and its days come back as they are', () => {
  const plain: ScheduleType = [{ dow: [3], open: true, start: '7h30', end: '18:00' }];
  expect(hoursOf(openWeek(plain, true))).toEqual(['7h30-18:00']);
  expect(closeWeek(openWeek(plain))[0]).toMatchObject({ dow: [3], start: '7h30', end: '18:00' });
});

test.each([
  [0, 'start', { earliest: 0, latest: 12 * 60 }],
  [0, 'end', { earliest: 9 * 60 + 15, latest: 14 * 60 }],
  [1, 'start', { earliest: 12 * 60, latest: 23 * 60 + 59 }],
  [1, 'end', { earliest: 14 * 60 + 15, latest: 23 * 60 + 59 }],
] as const)('range %p: its %p can be chosen within %p', (index, key, bounds) => {
  expect(getBounds([morning, { start: '14:00', end: '24:00' }], index, key)).toEqual(bounds);
});
