import { t } from '~/translations';
import {
  add15,
  type EventDate,
  getComparableHour,
  getDateObject,
  getDateText,
  getHoursText,
  getLocalHour,
  getNextQuarterDate,
  nameOfDay,
  roundToNearestQuarter,
} from './index';

const on = (day: number, month: number, hour?: string, allday = false): EventDate => ({
  year: 2026,
  month,
  day,
  hour,
  allday,
});
const [nine, eleven] = [getLocalHour('09:00'), getLocalHour('11:00')];
const allDay = t('RESA_ALL_DAY');

test.each([
  [on(5, 1, '09:00'), on(5, 1, '11:00'), `Monday 5, ${nine} - ${eleven}`, `${nine} - ${eleven}`],
  [on(30, 1, '09:00'), on(2, 2, '11:00'), `Friday 30, ${nine} - Monday 2, ${eleven}`, `${nine} - ${eleven} (+3)`],
  [on(5, 1, '09:00'), null, `Monday 5, ${nine}`, nine],
  [on(5, 1, '-1'), undefined, 'Monday 5', ''],
  [on(5, 1, '-1', true), null, allDay, allDay],
  [on(5, 1, '09:00', true), on(5, 1, '11:00', true), `${allDay} - Monday 5`, allDay],
  [on(5, 1, '-1', true), on(7, 1), 'Monday 5 - Wednesday 7', allDay],
  [on(5, 1, '09:00'), { hour: '11:00' } as EventDate, `Monday 5, ${nine} - ${eleven}`, `${nine} - ${eleven}`],
])('an event from %j to %j reads %p', (start, end, days, hours) => {
  expect([getDateText(start, end), getHoursText(start, end)]).toEqual([days, hours]);
});

test.each([
  ['09:30', 930],
  ['9h30', 930],
  ['9:30 pm', 2130],
  ['', 0],
  ['noon', 0],
])('the hour %p is sorted by %p', (hour, number) => {
  expect(getComparableHour(hour)).toBe(number);
});

test.each([
  ['10:00:00', '10:00:00', '10:00:00'],
  ['10:00:01', '10:15:00', '10:00:01'],
  ['10:07:30', '10:15:00', '10:15:30'],
  ['10:46:00', '11:00:00', '11:00:00'],
  ['23:59:59', '00:00:00', '00:00:59'],
])('after %s the quarter is %s, by the minutes alone %s', (time, rounded, next) => {
  const date = new Date(`2026-03-05T${time}`);
  const clocks = [roundToNearestQuarter(date), getNextQuarterDate(date)].map((end) => end.toTimeString().slice(0, 8));
  expect(clocks).toEqual([rounded, next]);
  expect(add15(date).getTime() - date.getTime()).toBe(900_000);
});

test('a moment gives its day on this device, and keeps its time', () => {
  const date = new Date(2024, 2, 5, 14);
  const day = { dateString: '2024-03-05', day: 5, month: 3, year: 2024, timestamp: date.getTime() };
  expect(getDateObject(date)).toEqual(day);
});

test('near days go by their names', () => {
  const now = new Date(2024, 2, 7, 8);
  jest.useFakeTimers({ now });
  const names = [7, 6, 4, 8].map((day) => nameOfDay(new Date(2024, 2, day, 23)));
  expect(names).toEqual([t('TODAY'), t('YESTERDAY'), 'Monday', 'Friday']);
  expect(nameOfDay(new Date(2024, 1, 7))).toContain('2024');
  jest.useRealTimers();
});
