import {
  convertDateObject,
  convertToLocalTz,
  convertToUtcTz,
  createDateObject,
  getLocalReservationTimeString,
  resaTimeToDate,
  setDateHoursMins,
} from './bookingTime';

test.each([
  [120, '2024-06-10T23:00:00Z', 11, 1, 0],
  [330, '2024-06-10T10:45:00Z', 10, 16, 15],
  [-300, '2024-01-01T02:30:00Z', 31, 21, 30],
])('with a building %p minutes from UTC, the date of %p reads its time', (offset, instant, day, hour, minute) => {
  const local = convertToLocalTz(new Date(instant), offset);
  expect([local.getDate(), local.getHours(), local.getMinutes()]).toEqual([day, hour, minute]);
  expect(convertToUtcTz(local, offset).toISOString()).toBe(new Date(instant).toISOString());
});

test.each([
  [new Date(2024, 3, 1), true, { day: 31, month: 3, year: 2024, time: '24:00' }],
  [new Date(2024, 0, 1), true, { day: 31, month: 12, year: 2023, time: '24:00' }],
  [new Date(2024, 0, 1), false, { day: 1, month: 1, year: 2024, time: '00:00' }],
  [new Date(2024, 0, 1, 9, 5), true, { day: 1, month: 1, year: 2024, time: '09:05' }],
])('%p as an end: %p', (date, isEnd, object) => {
  expect(createDateObject(date, isEnd)).toEqual(object);
  expect(resaTimeToDate(object)).toEqual(date);
});

test('a booking whose time is null begins with its day', () => {
  expect(resaTimeToDate({ day: 15, month: 3, year: 2024, time: null })).toEqual(new Date(2024, 2, 15));
});

test('the end of a day still lies in it where the day counts', () => {
  expect(convertDateObject({ day: 15, month: 3, year: 2024, time: '24:00' })).toEqual(new Date(2024, 2, 15, 23, 59));
});

test('the opening hours of a weekday count from Monday', () => {
  const day = 24 * 60;
  const week = [null, null, null, null, null, null, { start: 6 * day + 510, end: 7 * day }];
  const sunday = new Date(2024, 2, 17, 12);
  expect(setDateHoursMins(week, sunday)).toEqual(new Date(2024, 2, 17, 8, 30));
  expect(setDateHoursMins(week, sunday, true)).toEqual(new Date(2024, 2, 18));
  expect(setDateHoursMins(week, new Date(2024, 2, 18, 12))).toEqual(new Date(2024, 2, 18, 12));
});

test('a booking over several days has a text for each end', () => {
  const start = { day: 15, month: 3, year: 2024, time: '09:00' };
  expect(getLocalReservationTimeString(start, { ...start, time: '10:30' })).toMatch(/15.*9:00.*-10:30/);
  expect(getLocalReservationTimeString(start, { ...start, day: 16 })).toHaveLength(2);
});
