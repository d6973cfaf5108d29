import { type DateInput, readDate } from './dateLibrary';

// Days and months by their names, on the device's own calendar: no time zone moves them.

/** At least two digits. */
export const integerAsTwoDigits = (number: number) => String(number).padStart(2, '0');

export const getMonthKey = (year: number, month: number) => `${year}-${integerAsTwoDigits(month)}`;

export const getPrevMonthKey = (year: number, month: number) =>
  month === 1 ? getMonthKey(year - 1, 12) : getMonthKey(year, month - 1);

export const toISOShortDate = (date: Date) =>
  `${getMonthKey(date.getFullYear(), date.getMonth() + 1)}-${integerAsTwoDigits(date.getDate())}`;

/** The day of a moment on this device, with the moment itself. */
export const getDateObject = (value: DateInput) => {
  const date = readDate(value).toDate();
  return {
    dateString: toISOShortDate(date),
    day: date.getDate(),
    month: date.getMonth() + 1,
    year: date.getFullYear(),
    timestamp: date.getTime(),
  };
};

/** The month isn't padded here: 2024-3. */
export const toISOShortMonth = (date: Date) => `${date.getFullYear()}-${date.getMonth() + 1}`;

export const toTimeString = (date: Date) =>
  `${integerAsTwoDigits(date.getHours())}:${integerAsTwoDigits(date.getMinutes())}`;

export const dayStringToDate = (day: string, time = '00:00') => {
  const parts = [...day.split('-'), ...time.split(':')];
  const [year, month, date, hour, minute] = parts.map(Number);
  if (!year || !month || !date || hour === undefined || minute === undefined || parts.includes('')) {
    throw new Error('Invalid date');
  }
  return new Date(year, month - 1, date, hour, minute);
};

export const dayStringAddDay = (day: string, count = 1) => {
  const date = dayStringToDate(day);
  date.setDate(date.getDate() + count);
  return toISOShortDate(date);
};

/** The day keeps its number even where the new month is shorter. */
export const dayStringAddMonth = (day: string, count = 1) => {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  const months = year * 12 + month - 1 + count;
  return `${getMonthKey(Math.floor(months / 12), (months % 12) + 1)}-${integerAsTwoDigits(date)}`;
};

export const getDayStringRange = (startDate = toISOShortDate(new Date()), months = 12) => ({
  startDate,
  endDate: dayStringAddMonth(startDate, months),
});

const dayOfMonth = (value: DateInput, monthsLater: number, day: number) => {
  const date = readDate(value).toDate();
  return toISOShortDate(new Date(date.getFullYear(), date.getMonth() + monthsLater, day));
};

/** The first day of the value's month. */
export const getFirstDay = (value: DateInput) => dayOfMonth(value, 0, 1);

/** Half a month past the end of the value's month, so that what runs over it still counts. */
export const getLastDay = (value: DateInput) => dayOfMonth(value, 1, 15);

export const groupVisitByDay = <Visit extends { date: string }>(visits: readonly Visit[]) => {
  const days: Record<string, Visit[]> = {};
  for (const visit of visits) {
    const day = days[visit.date] ?? [];
    day.push(visit);
    days[visit.date] = day;
  }
  return days;
};
