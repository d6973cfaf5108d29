import { t } from '~/translations';
import { dayjs } from './dateLibrary';
import { displayHourFromString, getLocalHour } from './hourTexts';

/** One end of an event, as the building's clocks read it. It is shown as it is stored, wherever the device is. */
export interface EventDate {
  year: number;
  /** From 1. */
  month: number;
  day: number;
  /** "HH:mm"; "-1" for none. */
  hour?: string | null;
  /** The event covers whole days: its hours aren't shown. */
  allday?: boolean | null;
}

type CalendarDate = Pick<EventDate, 'year' | 'month' | 'day'>;

const toDate = ({ year, month, day }: CalendarDate) => dayjs(new Date(year, month - 1, day));

/** Nothing for a date of which a part is missing. */
export const generateFormatDate = (date?: CalendarDate | null, format = 'dddd D') => {
  const day = date && toDate(date);
  return day?.isValid() ? day.format(format) : '';
};

/** A number by which days are sorted and compared. */
export const getComparable = ({ year, month, day }: CalendarDate) => day + 100 * month + 10_000 * year;

/** The same for hours. */
export const getComparableHour = (hour?: string | null) => {
  if (!hour) return 0;
  const [hours = Number.NaN, minutes = Number.NaN] = displayHourFromString(hour).split(':').map(Number);
  return hours * 100 + minutes || 0;
};

const getHour = (date?: EventDate | null) => (date?.hour && date.hour !== '-1' ? getLocalHour(date.hour) : '');
const join = (separator: string, ...texts: string[]) => texts.filter(Boolean).join(separator);

/** The days and hours of an event on one line. */
export const getDateText = (start: EventDate, end?: EventDate | null, format?: string) => {
  const isOneDay = Boolean(end) && getComparable(start) === getComparable(end as EventDate);
  const [startDay, endDay] = [generateFormatDate(start, format), generateFormatDate(end, format)];
  if (start.allday) return join(' - ', end && !isOneDay ? startDay : t('RESA_ALL_DAY'), endDay);
  return join(' - ', join(', ', startDay, getHour(start)), join(', ', isOneDay ? '' : endDay, getHour(end)));
};

/** The hours of an event on one line, with the number of days that it runs on. */
export const getHoursText = (start: EventDate, end?: EventDate | null) => {
  if (start.allday) return t('RESA_ALL_DAY');
  const days = end ? toDate(end).diff(toDate(start), 'day') : 0;
  return join(' - ', getHour(start), getHour(end)) + (days ? ` (+${days})` : '');
};
