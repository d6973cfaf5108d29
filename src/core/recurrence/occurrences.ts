import { rrulestr } from 'rrule';
import { capitalize } from '~/core/texts';
import { t } from '~/translations';
import { getRecurrenceInput, type Recurrence } from './recurrenceInput';

/**
 * The days, as "YYYY-MM-DD", on which something that repeats takes place between two days, both included; days that
 * were taken out are missing. `rruleString` is the rule as in a calendar file, with its first and its excluded days.
 */
export const getOccurrenceDays = (rruleString: string, from: string, to: string) =>
  rrulestr(rruleString, { forceset: true })
    .between(new Date(`${from}T00:00:00.000Z`), new Date(`${to}T23:59:59.999Z`), true)
    .map((date) => date.toISOString().slice(0, 10));

/** "Recurring weekly", say; an empty text for what happens once. */
export const getRepeatText = (recurrence?: Recurrence | null) => {
  const frequency = getRecurrenceInput(recurrence)?.frequency;
  return frequency ? `${capitalize(t('RECURRING'))} ${t(frequency).toLowerCase()}` : '';
};
