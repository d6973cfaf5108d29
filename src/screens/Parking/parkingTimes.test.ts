import { CondoTz } from '~/core/buildings';
import { DURATION_OPTIONS, type Duration, getBookingWindow } from './parkingTimes';

const at = (instant: string) => jest.useFakeTimers({ now: new Date(instant) });
beforeAll(() => CondoTz.instance.setTZ('Europe/London'));
afterEach(() => jest.useRealTimers());

const zone = { openTime: 8, closeTime: 20 };
const valuesOf = (...parameters: Parameters<typeof DURATION_OPTIONS>) =>
  DURATION_OPTIONS(...parameters).map(({ value }) => value);

test.each<[now: string, day: string, zone: { openTime: number; closeTime: number }, offered: string]>([
  ['2031-01-08T09:00:00Z', '2031-01-09', { openTime: 14, closeTime: 20 }, 'allDay'],
  ['2031-01-08T09:00:00Z', '2031-01-09', { openTime: 0, closeTime: 14 }, 'allDay'],
  ['2031-01-08T13:59:00Z', '2031-01-08', zone, 'allDay,morning,afternoon'],
  ['2031-01-08T14:00:00Z', '2031-01-08', zone, 'afternoon'],
  ['2031-01-08T14:00:00Z', '2031-01-09', zone, 'allDay,morning,afternoon'],
  // In summer the building is an hour ahead.
  ['2031-07-08T13:00:00Z', '2031-07-08', zone, 'afternoon'],
])('at %s a space on %s is offered for %p: %s', (now, day, hours, offered) => {
  at(now);
  expect(valuesOf(hours, day).join()).toBe(offered);
});

test('without a zone the labels name the usual hours, and an opening at midnight is an hour', () => {
  const [usual] = DURATION_OPTIONS(undefined, '2031-01-09');
  const [night] = DURATION_OPTIONS({ openTime: 0, closeTime: 24 }, '2031-01-09');
  expect([usual?.label, night?.label]).toEqual(['All day (8:00 AM - 8:00 PM)', 'All day (12:00 AM - 12:00 AM)']);
});

test.each<[now: string, day: string, duration: Duration, hours: string]>([
  ['2031-01-08T07:00:00Z', '2031-01-08', 'allDay', '08:00-20:00'],
  ['2031-01-08T09:00:00Z', '2031-01-08', 'allDay', '09:10-20:00'],
  ['2031-01-08T09:00:00Z', '2031-01-08', 'morning', '09:10-14:00'],
  ['2031-01-08T09:00:00Z', '2031-01-08', 'afternoon', '14:00-20:00'],
  ['2031-01-08T15:00:00Z', '2031-01-08', 'afternoon', '15:10-20:00'],
  ['2031-01-08T15:00:00Z', '2031-01-09', 'afternoon', '14:00-20:00'],
  // The clocks go forward that night.
  ['2031-03-28T15:00:00Z', '2031-03-30', 'allDay', '08:00-20:00'],
])('at %s a space on %s for the duration "%s" is asked for %s', (now, day, duration, hours) => {
  at(now);
  const { date, startHour, endHour } = getBookingWindow(day, zone, duration);
  expect([date, `${startHour}-${endHour}`]).toEqual([day, hours]);
});
