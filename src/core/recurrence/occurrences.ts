import { Frequency, type RRule, type RRuleSet, rrulestr } from 'rrule';
import { capitalize } from '~/core/texts';
import { t } from '~/translations';
import { getRecurrenceInput, type Recurrence } from './recurrenceInput';

/** With another interval the library would never come to an end. */
const isCountable = ({ options: { freq, interval } }: RRule) =>
  freq <= Frequency.DAILY && Number.isInteger(interval) && interval > 0;

/**
 * The days, as "YYYY-MM-DD", on which something that repeats takes place between two days, both included; days that
 * were taken out are missing. `rruleString` is the rule as in a calendar file, with its first and its excluded days. A
 * rule that can't be read, or that repeats within a day, has none.
 */
export const getOccurrenceDays = (rruleString: string, from: string, to: string) => {
  const [first, last] = [new Date(`${from}T00:00:00.000Z`), new Date(`${to}T23:59:59.999Z`)];
  if (!(first <= last)) return [];
  try {
    const days = rrulestr(rruleString, { forceset: true }) as RRuleSet;
    if (![...days.rrules(), ...days.exrules()].every(isCountable)) return [];
    return days.between(first, last, true).map((date) => date.toISOString().slice(0, 10));
  } catch (error) {
    console.warn('The rule of something that repeats could not be read', error);
    return [];
  }
};

/** "Recurring weekly", say; an empty text for what happens once. */
export const getRepeatText = (recurrence?: Recurrence | null) => {
  const frequency = getRecurrenceInput(recurrence)?.frequency;
  return frequency ? `${capitalize(t('RECURRING'))} ${t(frequency).toLowerCase()}` : '';
};
