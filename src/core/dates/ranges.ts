import { type DateInput, type Dayjs, readDate } from './dateLibrary';

/** `lastday` is the first instant after the range. */
interface DateRange {
  firstday: Dayjs;
  lastday: Dayjs;
}

/** From the moment itself to the end of its day. */
export const getTodayEndpoint = (from?: DateInput): DateRange => {
  const firstday = readDate(from);
  return { firstday, lastday: firstday.startOf('day').add(1, 'day') };
};

/** Seven days, the first of them whole. */
export const getWeekEndpoint = (from?: DateInput): DateRange => {
  const firstday = readDate(from).startOf('day');
  return { firstday, lastday: firstday.add(7, 'day') };
};

export const getMonthEndpoint = (from?: DateInput): DateRange => {
  const firstday = readDate(from).startOf('month');
  return { firstday, lastday: firstday.add(1, 'month') };
};

/** Twelve months, the first of them whole. */
export const getYearEndpoint = (from?: DateInput): DateRange => {
  const firstday = readDate(from).startOf('month');
  return { firstday, lastday: firstday.add(1, 'year') };
};

/** Monday is 0. */
export const getDayOfWeek = (date: Date) => (date.getDay() + 6) % 7;

/** As the servers name them. */
export const weekdayIds = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;
export type WeekdayId = (typeof weekdayIds)[number];

export const getWeekdayId = (date: Date) => weekdayIds[getDayOfWeek(date)] as WeekdayId;

/** All days of the date's month that fall on the weekday. */
export const getAllMonthDay = (date: DateInput, weekday: string) => {
  const start = readDate(date).startOf('month');
  const sundayFirst = weekdayIds.indexOf(weekday.toLowerCase() as WeekdayId) + 1;
  const first = 1 + ((sundayFirst - start.day() + 7) % 7);
  const days: string[] = [];
  for (let day = first; day <= start.daysInMonth(); day += 7) days.push(start.date(day).format('YYYY-MM-DD'));
  return days;
};
