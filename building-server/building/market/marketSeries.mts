import { dayAfter } from '../days.mts';
import { weekdayOf } from './marketServices.mts';

/** How an order repeats. */
export interface Rhythm {
  /** "daily" and "weekly" go by the weekdays, "monthly" by the day of the month. */
  frequency: string;
  /** Every so many months. */
  interval: number;
  /** "aproximative": on the same weekday of the same week, where the fifth is the last. */
  month: string;
  weekdays: string[];
}

/** The longest that an order can go on. */
const longest = { days: 5 * 366, count: 999 };

/** That many months later, or nothing in a month without such a day. */
const inMonths = (first: string, months: number, isByWeekday: boolean) => {
  const [year = 0, month = 0, date = 0] = first.split('-').map(Number);
  const start = new Date(Date.UTC(year, month - 1 + months, 1));
  const lastDate = new Date(Date.UTC(year, month + months, 0)).getUTCDate();
  const toDay = (found: number) => dayAfter(start.toISOString().slice(0, 10), found - 1);
  if (!isByWeekday) return date <= lastDate ? toDay(date) : undefined;
  const firstFitting = 1 + ((new Date(first).getUTCDay() - start.getUTCDay() + 7) % 7);
  const fitting = firstFitting + 7 * Math.floor((date - 1) / 7);
  return toDay(fitting <= lastDate ? fitting : fitting - 7);
};

function* daysFrom(first: string, { frequency, interval, month, weekdays }: Rhythm) {
  yield first;
  const end = dayAfter(first, longest.days);
  for (let step = 1; ; step++) {
    const day =
      frequency === 'monthly'
        ? inMonths(first, step * Math.max(interval, 1), month === 'aproximative')
        : dayAfter(first, step);
    if (day && day > end) return;
    if (day && (frequency === 'monthly' || weekdays.includes(weekdayOf(day)))) yield day;
  }
}

/** The days of an order that repeats, the first included, until a day or for a number of times. */
export const planSeries = (first: string, rhythm: Rhythm, { until, count }: { until?: string; count?: number }) => {
  const days: string[] = [];
  for (const day of daysFrom(first, rhythm)) {
    if (days.length >= Math.min(count ?? longest.count, longest.count) || (until && day > until)) break;
    days.push(day);
  }
  return days;
};
