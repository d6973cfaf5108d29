import { capitalize } from '~/core/texts';
import { t } from '~/translations';

const label = (key: string) => (value: number) => ({ value, label: t(key, { count: value }) });
const oneToTen = Array.from({ length: 10 }, (_, position) => position + 1);

export const FREQUENCY_OPTIONS = ['DAILY', 'WEEKLY', 'MONTHLY'].map((value) => ({ value, label: t(value) }));
export const FREQUENCY_OPTIONS_WITH_NO = [{ value: 'NO', label: capitalize(t('NO')) }, ...FREQUENCY_OPTIONS];

export const WEEKLY_INTERVAL_OPTIONS = oneToTen.map(label('WEEKS_PLURAL'));
export const MONTHLY_INTERVAL_OPTIONS = oneToTen.map(label('MONTHS_PLURAL'));

/** From Monday on; Sunday's number is 0. */
export const DAY_OF_WEEK_OPTIONS = t('WEEKDAYS_LONG').map((name, position) => ({
  value: (position + 1) % 7,
  label: name,
}));

export const MONTH_POSITION_OPTIONS = [
  { value: -1, label: t('GUEST__RECURRING_WEEK_OPTION_LAST') },
  { value: 1, label: t('GUEST__RECURRING_WEEK_OPTION_FIRST') },
  { value: 2, label: t('GUEST__RECURRING_WEEK_OPTION_SECOND') },
  { value: 3, label: t('GUEST__RECURRING_WEEK_OPTION_THIRD') },
  { value: 4, label: t('GUEST__RECURRING_WEEK_OPTION_FOURTH') },
];

/** What a month is counted by. */
export const MonthMode = { weekday: 0, day: 1 } as const;
export type MonthMode = (typeof MonthMode)[keyof typeof MonthMode];

export const MONTH_OPTIONS: { value: MonthMode; label: string }[] = [
  { value: MonthMode.weekday, label: t('GUEST__MONTHLY_RECURRING_SAME_WEEK') },
  { value: MonthMode.day, label: t('GUEST__MONTHLY_RECURRING_SAME_NUMBER_MONTH') },
];

export const ONLY_WORKING_DAYS = [1, 2, 3, 4, 5];
export const WHOLE_WEEK = [0, 1, 2, 3, 4, 5, 6];

/** Whether a daily recurrence takes place at weekends too: without any weekdays it takes place on all. */
export const isEveryDay = (weekdays: readonly number[]) => weekdays.length === 0 || weekdays.length === 7;
