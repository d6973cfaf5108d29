import { type DateInput, getUserTimezone, readDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import type { PickerBounds, PickerMode } from '~/platform/datePickers';
import { t } from '~/translations';

interface TextRules {
  mode: PickerMode;
  /** Beside the day, where there is one. */
  displayHours?: boolean;
  /** The device's own, if none is given. */
  timezone?: string;
}

export const getDateText = (date: DateInput, { mode, displayHours, timezone }: TextRules) => {
  const moment = readDate(date, timezone || getUserTimezone());
  const hour = moment.format(t('DATE_FORMAT_HOUR'));
  if (mode === 'time') return capitalize(hour);
  const day = moment.format(t('DATE_FORMAT_DETAIL_TXT_FULL'));
  return capitalize(displayHours ? `${day}, ${hour}` : day);
};

const minute = 60_000;
const day = 24 * 60 * minute;

/** What is wrong with a moment that has passed; the present minute hasn't. */
export const getPastError = (date: Date, now = Date.now()) => {
  const isPast = Math.floor(now / minute) > Math.floor(date.getTime() / minute);
  if (!isPast) return undefined;
  return t(now - date.getTime() >= day ? 'ERROR_PAST_DATE' : 'ERROR_PAST_TIME');
};

/** Where a picker without a date begins: two minutes from now, or the nearest moment that it offers. */
export const getStartingDate = ({ minimumDate, maximumDate, minuteInterval = 1 }: PickerBounds, now = Date.now()) => {
  const step = minuteInterval * minute;
  const soon = minuteInterval > 1 ? Math.ceil((now + 2 * minute) / step) * step : now + 2 * minute;
  const earliest = Math.max(soon, minimumDate?.getTime() ?? soon);
  return new Date(Math.min(earliest, maximumDate?.getTime() ?? earliest));
};
