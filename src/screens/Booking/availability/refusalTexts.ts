import { dayjs } from '~/core/dates';
import { toWord } from '~/core/texts';
import { getErrorText } from '~/server/errorText';
import { enTranslations, t } from '~/translations';
import type { TimeScale } from '../resourceTypes';

const scaleKeys = { minutes: 'MINUTES', hours: 'HOURS', days: 'DAYS', months: 'RESERVATION__MONTH_S' } as const;

export const getEarlyBookText = (value: number, scale: TimeScale) =>
  t('RESA__EARLY_BOOK_ERROR', { VALUE: value, SCALE: toWord(t(scaleKeys[scale])) });

/** "1h30", "2h" or "45 minutes". */
export const getMinutesStr = (minutes: number) => {
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  if (hours) return `${hours}h${rest || ''}`;
  return rest ? `${rest} ${t('MINUTES')}` : '';
};

export const getHourText = (date: Date) => dayjs(date).format(t('DATE_FORMAT_HOUR'));

const getMomentText = (date: Date) => `${dayjs(date).format(t('DATE_FORMAT_FULL'))} ${getHourText(date)}`;

type RangeKey = 'RESERVATION__RESOURCE_CLOSED_FROMTO' | 'RESERVATION__RESOURCE_BLOCKED_FROMTO';

/** Says from when to when a resource is closed, or can only be booked. */
export const getFromToText = (key: RangeKey, { start, end }: { start: Date; end: Date }) =>
  t(key, { START: getMomentText(start), END: getMomentText(end) });

/** Why the server refused something, in the user's language where its error code is one of our keys. */
export const getRefusalText = (failure: unknown) => {
  const { error }: { error?: unknown } = Object(failure);
  if (typeof error === 'string' && enTranslations.has(error)) return t(error);
  return getErrorText(failure, t('UNKNOWN_ERROR'));
};
