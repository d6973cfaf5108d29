import { capitalize } from '~/core/texts';
import { t } from '~/translations';
import { type DateInput, type Dayjs, readDate, readText } from './dateLibrary';
import { readHour } from './hourTexts';

export const DateFormat = {
  DATE: 0,
  HOUR: 1,
  DATE_WITH_TXT: 2,
  DETAILED_DATE_WITH_TXT: 3,
  DETAILED_DATE_WITH_TXT_2: 4,
  DETAILED_DATE_WITHOUT_TXT_LONG: 5,
  DETAILED_DATE_WITHOUT_TXT_SHORT: 6,
} as const;
export type DateFormat = (typeof DateFormat)[keyof typeof DateFormat];

const formatAs = (date: Dayjs, form: DateFormat, prefix: string, joiner: string) => {
  const hour = date.format(t('DATE_FORMAT_HOUR'));
  switch (form) {
    case DateFormat.DATE:
      return date.format(t('DATE_FORMAT_NUMERIC'));
    case DateFormat.HOUR:
      return hour;
    case DateFormat.DATE_WITH_TXT:
      return [prefix, date.format(t('DATE_FORMAT_NUMERIC')), joiner, hour].join(' ');
    case DateFormat.DETAILED_DATE_WITH_TXT:
      return [prefix, date.format(t('DATE_FORMAT_DETAIL_TXT')), joiner, hour].join(' ');
    case DateFormat.DETAILED_DATE_WITH_TXT_2:
      return date.format(t('DATE_FORMAT_DETAIL_TXT2'));
    case DateFormat.DETAILED_DATE_WITHOUT_TXT_LONG:
      return capitalize(date.format(t('DATE_FORMAT_FULL')));
    case DateFormat.DETAILED_DATE_WITHOUT_TXT_SHORT:
      return date.format(t('DATE_FORMAT_DETAIL_SHORT'));
    default:
      return '';
  }
};

/** A moment, or an hour of today, in the interface language; the empty text when it can't be read. */
export const getLocalDate = (
  value: DateInput,
  form: DateFormat,
  prefix: string | null = t('POSTED_ON'),
  joiner = t('AT'),
) => {
  if (value == null) return '';
  const date = readDate(value);
  const read = date.isValid() ? date : readHour(String(value));
  return read.isValid() ? formatAs(read, form, prefix ?? '', joiner).trim() : '';
};

/** The same for a text that is written in a pattern of its own. */
export const getLocalDateWithFormat = (text: string, form: DateFormat, parsePattern?: string) => {
  const date = parsePattern ? readText(text, parsePattern) : undefined;
  return date?.isValid() ? getLocalDate(date, form) : '';
};

const isWithinWeek = (days: number) => Math.abs(days) < 7;

/** A day as it is called while it is near, else its date. */
export const nameOfDay = (value: DateInput, now = readDate()) => {
  const date = readDate(value);
  const days = now.startOf('day').diff(date.startOf('day'), 'day');
  if (days === 0) return t('TODAY');
  if (days === 1) return t('YESTERDAY');
  return date.format(isWithinWeek(days) ? 'dddd' : t('DATE_FORMAT_NUMERIC'));
};

/** How long ago, or the day with its hour while it is near, or the date. */
export const parseDate = (value: DateInput) => {
  const date = readDate(value ?? null);
  if (!date.isValid()) return undefined;
  const now = readDate();
  const days = now.diff(date, 'day');
  if (days === 0) return capitalize(date.fromNow());
  if (days < 7) return capitalize(`${nameOfDay(date, now)} ${t('AT')} ${date.format(t('DATE_FORMAT_HOUR'))}`);
  if (date.year() !== now.year()) return date.format(t('DATE_FORMAT_NUMERIC'));
  return capitalize(date.format(t('LANG') === 'fr' ? 'Do MMMM' : 'MMMM Do '));
};
