import { RRule } from 'rrule';
import { BACKEND_DATE_FORMAT, createDovraDate, type DateInput } from '~/core/dates';
import { convertToDovraFrequency, convertToDovraWeekDays } from './conversions';

/** How something repeats, as it is edited and sent. */
export interface RecurrenceInput {
  /** "YYYY-MM-DD", as is the end. */
  startDate: string;
  endDate: string;
  /** DAILY, WEEKLY or MONTHLY. */
  frequency: string;
  /** Every so many days, weeks or months. */
  interval: number;
  /** 0 is Sunday. */
  byweekday: number[];
  /** Which of these weekdays in the month: 1 to 4, or -1 for the last. */
  byPosInMonth: number[];
  byMonthDay: number[];
}

/** A recurrence as the server stores it, or as it was edited. */
export interface Recurrence extends Partial<Record<ListName, readonly number[] | null>> {
  endDate?: string | null;
  frequency?: string | null;
  interval?: number | null;
  /** The rule as in a calendar file; what it says counts before the other fields. */
  rruleString?: string | null;
}
type ListName = 'byweekday' | 'byPosInMonth' | 'byMonthDay';

const parseRule = (text: string, startDate: string) => {
  const line = text.split('\n').find((part) => part.startsWith('RRULE')) ?? text;
  // What a rule leaves out, it takes from its first day.
  const dtstart = new Date(`${startDate}T00:00:00Z`);
  const { options } = new RRule({ ...RRule.parseString(line), dtstart });
  return {
    frequency: convertToDovraFrequency(options.freq),
    interval: options.interval,
    byweekday: convertToDovraWeekDays(options.byweekday ?? []),
    byPosInMonth: options.bysetpos ?? [],
    byMonthDay: options.bymonthday ?? [],
  };
};

/** Nothing for a rule that can't be read. */
const readRule = (text: string, startDate: string) => {
  try {
    return parseRule(text, startDate);
  } catch (error) {
    console.warn('The rule of something that repeats could not be read', error);
    return undefined;
  }
};

/** The recurrence from a first day on, today without one; its end never lies before. */
export const readRecurrence = (recurrence: Recurrence, start?: DateInput): RecurrenceInput => {
  const first = createDovraDate(start ?? undefined);
  const last = createDovraDate(recurrence.endDate ?? undefined);
  const startDate = first.format(BACKEND_DATE_FORMAT);
  const days = { startDate, endDate: (last.isBefore(first) ? first : last).format(BACKEND_DATE_FORMAT) };
  const rule = recurrence.rruleString ? readRule(recurrence.rruleString, startDate) : undefined;
  if (rule) return { ...days, ...rule };
  return {
    ...days,
    frequency: recurrence.frequency ?? '',
    interval: recurrence.interval ?? 1,
    byweekday: [...(recurrence.byweekday ?? [])],
    byPosInMonth: [...(recurrence.byPosInMonth ?? [])],
    byMonthDay: [...(recurrence.byMonthDay ?? [])],
  };
};

/** The same for what may not repeat at all. */
export const getRecurrenceInput = (recurrence?: Recurrence | null, start?: DateInput) =>
  recurrence ? readRecurrence(recurrence, start) : null;
