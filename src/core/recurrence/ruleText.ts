import { Frequency } from 'rrule';
import { createDovraDate, type DateInput } from '~/core/dates';
import { decapitalize } from '~/core/texts';
import { t } from '~/translations';
import { isEveryDay, MONTH_POSITION_OPTIONS } from './options';

/** A recurrence rule; its weekdays count from Monday, 0. */
interface Rule {
  freq: Frequency;
  dtstart: DateInput;
  until: DateInput;
  interval: number;
  byweekday?: readonly number[];
  bymonthday?: readonly number[];
  bysetpos?: readonly number[];
}

/** English and German write weekdays with a capital everywhere. */
const keepsCapitals = ['en', 'de'].includes(t('LANG_SHORT'));
/** The name of a weekday behind other words. */
export const weekdayInText = (name?: string) => (keepsCapitals ? name : decapitalize(name));
const nameWeekday = (weekday = 0) => weekdayInText(t('WEEKDAYS_LONG')[weekday]);

const nameWeekdays = (weekdays: readonly number[]) =>
  weekdays.length === 7
    ? decapitalize(t('RECURRING__ALL_DAYS'))
    : [...weekdays]
        .sort((one, other) => one - other)
        .map(nameWeekday)
        .join(', ');

/** The sentence that describes a rule. */
export const RRuleToText = ({ freq, byweekday = [], bymonthday = [], bysetpos = [], ...rule }: Rule) => {
  const format = (date: DateInput) => createDovraDate(date).format(t('DATE_FORMAT_DETAIL_TXT_FULL'));
  const span = { start: format(rule.dtstart), end: format(rule.until) };
  const repeated = { ...span, count: rule.interval };

  switch (freq) {
    case Frequency.DAILY:
      return t(isEveryDay(byweekday) ? 'RECURRING__DAILY_WITH_WEEKENDS' : 'RECURRING__DAILY_WITHOUT_WEEKENDS', span);
    case Frequency.WEEKLY:
      return t('RECURRING__WEEKLY', { ...repeated, day: nameWeekdays(byweekday) });
    case Frequency.MONTHLY: {
      const [day] = bymonthday;
      if (day !== undefined) return t('RECURRING__MONTHLY_DAY', { ...repeated, day });
      const position = MONTH_POSITION_OPTIONS.find(({ value }) => value === bysetpos[0])?.label;
      return t('RECURRING__MONTHLY_WEEK', {
        ...repeated,
        monthPositionString: decapitalize(position),
        day: nameWeekday(byweekday[0]),
      });
    }
    default:
      return '';
  }
};
