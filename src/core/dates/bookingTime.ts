import { t } from '~/translations';
import { dayjs } from './dateLibrary';
import { toTimeString } from './dayStrings';
import { getDayOfWeek } from './ranges';

// A booking's dates read on this device's clock what the building's clocks read, wherever the device is.

/** The start or end of a booking on the building's clocks; "24:00" is the end of the day. */
export interface BookingDateObject {
  day: number;
  month: number;
  year: number;
  time?: string;
}

/** The date whose clock reads so many minutes later, also where this device's clock changes in between. */
export const moveClock = (date: Date, minutes: number) =>
  new Date(
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes() + minutes,
    date.getSeconds(),
    date.getMilliseconds(),
  );

/** The date that reads the building's time for an instant; `offset` is the building's, in minutes east of UTC. */
export const convertToLocalTz = (date = new Date(), offset = 0) => moveClock(date, date.getTimezoneOffset() + offset);

/** The instant at which the building's clocks read what the date reads. */
export const convertToUtcTz = (date = new Date(), offset = 0) => moveClock(date, -date.getTimezoneOffset() - offset);

/** An end at midnight belongs to the day before. */
export const createDateObject = (date: Date, isEnd = false): BookingDateObject => {
  const time = toTimeString(date);
  const endsDay = isEnd && time === '00:00';
  const day = endsDay ? moveClock(date, -1) : date;
  return {
    day: day.getDate(),
    month: day.getMonth() + 1,
    year: day.getFullYear(),
    time: endsDay ? '24:00' : time,
  };
};

/** Hours of 24 and more run on into the next day. */
export const resaTimeToDate = (date: Omit<BookingDateObject, 'time'> & { time?: string | null }, addHour = false) => {
  const { year, month, day, time } = date;
  const [hour = 0, minute = 0] = (time ?? '00:00').split(':').map(Number);
  return new Date(year, month - 1, day, addHour ? hour + 1 : hour, minute);
};

/** Here the end of a day still lies in it; without a time, the present one counts. */
export const convertDateObject = (object: BookingDateObject, offset = 0) => {
  const time = object.time === '24:00' ? '23:59' : object.time;
  const date = resaTimeToDate({ ...object, time });
  const now = new Date();
  if (!time) date.setHours(now.getHours(), now.getMinutes(), now.getSeconds(), now.getMilliseconds());
  return offset ? convertToLocalTz(date, offset) : date;
};

/** The opening, or the closing, of the date's weekday; both count in minutes from Monday. */
export const setDateHoursMins = (
  weekOpenHours: readonly ({ start: number; end: number } | null)[],
  date: Date,
  useEnd = false,
) => {
  const weekday = getDayOfWeek(date);
  const span = weekOpenHours[weekday];
  const result = new Date(date);
  if (span) result.setHours(0, (useEnd ? span.end : span.start) - weekday * 24 * 60);
  return result;
};

/** Reads "DD/MM/YYYY" and "HH:mm". */
export const convertToCondoTz = ({ date, time }: { date: string; time: string }) => {
  const [day = 1, month = 1, year = 0] = date.split('/').map(Number);
  return resaTimeToDate({ day, month, year, time });
};

export const isSameDay = (one: BookingDateObject, other: BookingDateObject) =>
  one.day === other.day && one.month === other.month && one.year === other.year;

/** One text for a booking within a day, else one for its start and one for its end. */
export const getLocalReservationTimeString = (start: BookingDateObject, end: BookingDateObject) => {
  const from = dayjs(resaTimeToDate(start));
  const to = dayjs(resaTimeToDate(end));
  const day = t('DATE_FORMAT_DETAIL_TXT_FULL');
  const hour = t('DATE_FORMAT_HOUR');
  if (isSameDay(start, end)) return `${from.format(day)}, ${from.format(hour)}-${to.format(hour)}`;
  return [
    `${t('RESERVATION__FROM')} ${from.format(day)}, ${from.format(hour)}`,
    `${t('RESERVATION__TO')} ${to.format(day)}, ${to.format(hour)}`,
  ] as const;
};
