import { type DateInput, type Dayjs, nameOfDay, readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { t } from '~/translations';

interface Dated {
  createdAt?: Date;
}

export const notSameDay = (one?: Dated, other?: Dated) =>
  Boolean(one?.createdAt && other?.createdAt) && !readDate(one?.createdAt).isSame(readDate(other?.createdAt), 'day');

/** The heading of a day in a conversation; today's stands for the last 24 hours. */
export const parseDate = (date: Dayjs) => {
  const now = readDate();
  if (now.diff(date, 'day') === 0) return t('TODAY');
  const isNear = now.startOf('day').diff(date.startOf('day'), 'day') < 7;
  if (isNear) return capitalize(`${nameOfDay(date, now)} ${t('AT')} ${date.format(t('DATE_FORMAT_HOUR'))}`);
  return date.format(t(date.year() === now.year() ? 'DATE_FORMAT_DAY_MONTH_YY_TEXT' : 'DATE_FORMAT_NUMERIC_SHORT'));
};

/** When a message was written: how long ago, or its hour once that is a day. */
export const parseTime = (value: DateInput) => {
  const [date, now] = [readDate(value), readDate()];
  if (Math.abs(now.diff(date, 'hour', true)) >= 24) return date.format(t('DATE_FORMAT_HOUR'));
  // A server's clock may be ahead of the phone's.
  return (date.isAfter(now) ? now.subtract(5, 'second') : date).fromNow();
};
