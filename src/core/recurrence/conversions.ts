import { Frequency } from 'rrule';

// Weekdays count from Sunday in the application and on the server, from Monday in recurrence rules.

const isWeekday = (weekday: number) => weekday >= 0 && weekday <= 6;

export const convertToDovraWeekDays = (ruleWeekdays: readonly number[] = []) =>
  ruleWeekdays.filter(isWeekday).map((weekday) => (weekday + 1) % 7);

export const convertToRRuleWeekdays = (weekdays: readonly number[] = []) =>
  weekdays.filter(isWeekday).map((weekday) => (weekday + 6) % 7);

const frequencies: Readonly<Record<string, Frequency>> = {
  DAILY: Frequency.DAILY,
  WEEKLY: Frequency.WEEKLY,
  MONTHLY: Frequency.MONTHLY,
};

export const convertToRRuleFrequency = (frequency: string) => frequencies[frequency] ?? Frequency.YEARLY;

export const convertToDovraFrequency = (frequency: Frequency) =>
  Object.keys(frequencies).find((name) => frequencies[name] === frequency) ?? 'UNKNOWN';
