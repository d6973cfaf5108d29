import {
  BACKEND_DATE_FORMAT,
  type DateInput,
  dayStringAddDay,
  dayStringAddMonth,
  dayStringToDate,
  getAllMonthDay,
  getDateObject,
  getDayOfWeek,
  getMonthKey,
  integerAsTwoDigits,
  toISOShortDate,
} from '~/core/dates';

/** What the calendars report: a day, and its start on this device as a timestamp. */
export interface CalendarDay {
  /** "YYYY-MM-DD" */
  dateString: string;
  day: number;
  /** From 1. */
  month: number;
  year: number;
  timestamp: number;
}

export interface CalendarMarkedDay extends Pick<CalendarDay, 'day' | 'month' | 'year'> {
  dotColor?: string;
  /** What is on the day, for those who don't see the dot. */
  label?: string;
}

export const getCalendarDay = (dateString: string): CalendarDay => getDateObject(dayStringToDate(dateString));

/** The day that a date or a day string names on this device. */
export const toDayString = (value: Date | number | string) =>
  typeof value === 'string' && value.length === BACKEND_DATE_FORMAT.length ? value : toISOShortDate(new Date(value));

export const getMarkedDayString = ({ year, month, day }: CalendarMarkedDay) =>
  `${getMonthKey(year, month)}-${integerAsTwoDigits(day)}`;

export const getFirstOfMonth = (dateString: string) => `${dateString.slice(0, 7)}-01`;
export const isSameMonth = (one: string, other: string) => one.slice(0, 7) === other.slice(0, 7);

/** The days of the week, from Monday on, in which the day lies. */
export const getWeek = (dateString: string) => {
  const monday = dayStringAddDay(dateString, -getDayOfWeek(dayStringToDate(dateString)));
  return Array.from({ length: 7 }, (_, position) => dayStringAddDay(monday, position));
};

/** "outside" are the days of the months beside the shown one. */
export type DayState = 'today' | 'past' | 'coming' | 'outside';

export const getDayState = (dateString: string, month: string, today: string): DayState => {
  if (dateString === today) return 'today';
  if (!isSameMonth(dateString, month)) return 'outside';
  return dateString < today ? 'past' : 'coming';
};

/** The weeks that hold the days of a month. */
export const getMonthWeeks = (month: string) => {
  const weeks = [getWeek(getFirstOfMonth(month))];
  for (;;) {
    const next = dayStringAddDay(weeks.at(-1)?.[6] ?? month);
    if (!isSameMonth(next, month)) return weeks;
    weeks.push(getWeek(next));
  }
};

/** The months of which a month's page shows days. */
export const getShownMonths = (month: string) => {
  const first = getFirstOfMonth(month);
  return [dayStringAddMonth(first, -1), first, dayStringAddMonth(first)];
};

/**
 * The days, as strings, that the entries mean: a day string means itself, a weekday ("monday") all such days in the
 * month of the date and in the displayed one.
 */
export const getDisabledDays = (date?: DateInput, displayedMonth?: string, entries: readonly string[] = []) =>
  entries.flatMap((entry) => {
    if (entry.includes('-')) return [entry];
    return [...getAllMonthDay(date, entry), ...(displayedMonth ? getAllMonthDay(displayedMonth, entry) : [])];
  });

/** A marked day for each day on which something begins. */
export const createCalendarMarkedDays = (items: readonly { start: Date | number | string }[]) => {
  const days = new Set(items.map(({ start }) => toISOShortDate(new Date(start))));
  return [...days].map((dateString) => {
    const { day, year, month, timestamp } = getCalendarDay(dateString);
    return { day, year, month, timestamp };
  });
};
