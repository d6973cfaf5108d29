import type { Frequency, RecurrenceRule } from 'expo-calendar';

const weekdays = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];

/** A rule of a calendar file ("FREQ=WEEKLY;BYDAY=MO") as iOS takes it. */
export const toRecurrenceRule = (rule: string, endDate?: Date): RecurrenceRule => {
  const parts = new Map(rule.split(';').map((part) => part.split('=') as [string, string]));
  const list = (name: string) => parts.get(name)?.split(',');
  return {
    frequency: parts.get('FREQ')?.toLowerCase() as Frequency,
    interval: Number(parts.get('INTERVAL') ?? 1),
    daysOfTheWeek: list('BYDAY')?.map((day) => ({ dayOfTheWeek: weekdays.indexOf(day) + 1 })), // Sunday is 1
    daysOfTheMonth: list('BYMONTHDAY')?.map(Number),
    setPositions: list('BYSETPOS')?.map(Number),
    endDate,
  };
};
