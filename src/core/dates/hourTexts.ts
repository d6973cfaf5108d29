import { appConfig } from '~/core/config';
import { t } from '~/translations';
import { type DateInput, readDate } from './dateLibrary';

/** "9h30" as "9:30", "2:30 pm" as "14:30". */
export const displayHourFromString = (text: string) => {
  const half = /pm/i.exec(text) ? 'pm' : /am/i.exec(text) ? 'am' : undefined;
  const plain = half ? text.replace(new RegExp(half, 'i'), '') : text;
  const [hourText = '', minute = ''] = plain.split(!half && text.includes('h') ? 'h' : ':');
  const hour = Number(hourText);
  const isLate = half === 'pm' && hour < 12;
  const isMidnight = half === 'am' && hour === 12;
  return `${isMidnight ? 0 : hour + (isLate ? 12 : 0)}:${minute}`.trim();
};

const minutesOfDay = 24 * 60;

/** Today at an hour; invalid for a text that no clock shows. */
export const readHour = (text: string) => {
  const [hour = Number.NaN, minute = Number.NaN] = displayHourFromString(text).split(':').map(Number);
  const isOnClock = /\d/.test(text) && hour >= 0 && minute >= 0 && minute < 60 && hour * 60 + minute <= minutesOfDay;
  return isOnClock ? readDate().startOf('day').hour(hour).minute(minute) : readDate(null);
};

/** An hour as the interface language writes it. */
export const getLocalHour = (hour?: string | number | null) => {
  if (!hour) return '';
  const time = readHour(String(hour));
  return time.isValid() ? time.format(t('DATE_FORMAT_HOUR')) : displayHourFromString(String(hour));
};

/** The hour and minute of "HH:mm", the minute moved to the nearest quarter; past :45 the next hour begins. */
export const normalizeHour = (text: string): [hour: number, minute: number] => {
  const [hour = 0, minute = 0] = text.split(':').map(Number);
  return minute > 45 ? [hour + 1, 0] : [hour, Math.round(minute / 15) * 15];
};

/** A day at the present time, moved to a quarter hour, or to half an hour after that. */
export const setHour = (isHalfHourLater: boolean, base?: DateInput) => {
  const [hour, minute] = normalizeHour(readDate().format(appConfig().format.dateFormats.hour));
  return readDate(base)
    .hour(hour)
    .minute(minute + (isHalfHourLater ? 30 : 0))
    .toDate();
};
