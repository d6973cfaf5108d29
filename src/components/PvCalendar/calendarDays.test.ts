import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import {
  createCalendarMarkedDays,
  getCalendarDay,
  getDisabledDays,
  getMonthWeeks,
  getWeek,
  toDayString,
} from './calendarDays';

describe.each(['America/Los_Angeles', 'Europe/Paris', 'Pacific/Auckland'])('on a device in %s', (zone) => {
  beforeEach(() => setDeviceZone(zone));

  test('a day begins at midnight there', () => {
    const day = getCalendarDay('2024-03-31');
    expect(day).toEqual({ dateString: '2024-03-31', year: 2024, month: 3, day: 31, timestamp: expect.any(Number) });
    expect(new Date(day.timestamp)).toEqual(new Date(2024, 2, 31));
    expect(toDayString(day.timestamp)).toBe('2024-03-31');
  });

  test.each([
    ['2024-12-30', '2024-12-30', '2025-01-05'],
    ['2025-03-09', '2025-03-03', '2025-03-09'],
  ])('%s lies in the week from %s to %s', (day, monday, sunday) => {
    const week = getWeek(day);
    expect([week[0], week[6], week.length]).toEqual([monday, sunday, 7]);
  });

  test.each([
    ['2024-05-08', 5, '2024-04-29', '2024-06-02'],
    ['2021-02-14', 4, '2021-02-01', '2021-02-28'],
    ['2024-09-30', 6, '2024-08-26', '2024-10-06'],
  ])('the month of %s has %i weeks, from %s to %s', (day, count, first, last) => {
    const weeks = getMonthWeeks(day);
    expect([weeks.length, weeks[0]?.[0], weeks.at(-1)?.[6]]).toEqual([count, first, last]);
  });

  test('disabled days are days, and weekdays of both months', () => {
    expect(getDisabledDays('2024-04-10', '2024-05-01', ['2024-05-08', 'sunday'])).toEqual([
      '2024-05-08',
      ...['2024-04-07', '2024-04-14', '2024-04-21', '2024-04-28'],
      ...['2024-05-05', '2024-05-12', '2024-05-19', '2024-05-26'],
    ]);
  });

  test('a day on which several things begin is marked once', () => {
    const starts = [new Date(2024, 4, 8, 23, 30), new Date(2024, 4, 9), new Date(2024, 4, 8, 0, 5)];
    expect(createCalendarMarkedDays(starts.map((start) => ({ start })))).toEqual([
      { year: 2024, month: 5, day: 8, timestamp: new Date(2024, 4, 8).getTime() },
      { year: 2024, month: 5, day: 9, timestamp: new Date(2024, 4, 9).getTime() },
    ]);
  });
});
