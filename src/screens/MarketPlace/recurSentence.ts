import { DateFormat, getLocalDate, readText, type WeekdayId, weekdayIds } from '~/core/dates';
import { decapitalize } from '~/core/texts';
import { t } from '~/translations';
import type { MarketOrder } from './order';

/** How orders write their days. */
export const orderDayPattern = 'DD/MM/YYYY';

type Recurrence = Pick<
  MarketOrder,
  | 'day_selected'
  | 'recurring_frequency'
  | 'recurring_frequency_nb'
  | 'recurring_month'
  | 'recurring_days'
  | 'recurring_end_date'
>;

export const getWeekdayName = (id: string) => t('WEEKDAYS_LONG')[weekdayIds.indexOf(id as WeekdayId)] ?? '';

const ranks = ['ON_FIRST', 'ON_SECOND', 'ON_THIRD', 'ON_FOURTH', 'ON_LAST'] as const;

/** The place of a day ("DD/MM/YYYY") in its month: "On the second Tuesday". */
export const getMonthlyDay = (day: string) => {
  const date = readText(day, orderDayPattern);
  const rank = ranks[Math.ceil(date.date() / 7) - 1] ?? 'ON_LAST';
  return `${t(rank)} ${date.format('dddd')}`;
};

/** "The 12th" */
export const getMonthDate = (day: string) => `${t('THE_SPACE')}${readText(day, orderDayPattern).format('Do')}`;

const writeDay = (day?: string) =>
  getLocalDate(readText(day ?? '', orderDayPattern), DateFormat.DETAILED_DATE_WITHOUT_TXT_SHORT);

/** Tells on which days an order repeats. */
export const getRecurSentence = ({ day_selected: day = '', recurring_end_date: end, ...rule }: Recurrence) => {
  if (rule.recurring_frequency === 'monthly') {
    const count = Math.max(1, rule.recurring_frequency_nb ?? 1);
    const place = rule.recurring_month === 'aproximative' ? getMonthlyDay(day) : getMonthDate(day);
    return `${t('RECURRING_EVERY_MONTHS', { count })} ${decapitalize(place)}`;
  }
  const days = (rule.recurring_days ?? []).filter(Boolean).map((id) => `${getWeekdayName(id)}, `);
  return `${t('RECURRING_EVERY')}${days.join('')}${decapitalize(t('FROM2'))} ${writeDay(day)} ${t('TO2')} ${writeDay(end)}`;
};
