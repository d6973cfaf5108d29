import { displayHourFromString } from '~/core/dates';
import { t } from '~/translations';
import { defaultHours, type HourRange, type ScheduleDay, type ScheduleType } from './schedule';

/** A day as the editor has it; it is known by its `dow`. */
interface EditedDay extends ScheduleDay {
  openHours: HourRange[];
  open24: boolean;
  /** The weekday's name, and its first letter. */
  label: string;
  labelShort: string;
}

export interface EditedWeek {
  days: EditedDay[];
  /** The same hours count on every open day: those of `allDayOpenHours`. */
  allDayTime: boolean;
  allDayOpenHours: HourRange[];
  allOpen24: boolean;
}

const wholeDay: HourRange[] = [{ start: '00:00', end: '24:00' }];

/** Minutes since midnight. */
export const minutesOf = (hour: string) => {
  const [hours = 0, minutes = 0] = displayHourFromString(hour).split(':').map(Number);
  return hours * 60 + minutes;
};

export const toHour = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** The weekday from Monday, 0. */
const placeOf = ({ dow: [dow = 0] }: ScheduleDay) => (dow + 6) % 7;

/** The toggles stand from Monday, in whatever order the days came. */
export const fromMonday = (days: readonly EditedDay[]) => [...days].sort((one, other) => placeOf(one) - placeOf(other));

const getMinMaxHour = (ranges: readonly HourRange[]) => ({
  start: [...ranges].sort((one, other) => minutesOf(one.start) - minutesOf(other.start))[0]?.start,
  end: [...ranges].sort((one, other) => minutesOf(other.end) - minutesOf(one.end))[0]?.end,
});

const withHours = (day: EditedDay, openHours: HourRange[]): EditedDay => ({
  ...day,
  openHours,
  ...getMinMaxHour(openHours),
});

const readHours = ({ open, start = '', end = '', openHours }: ScheduleDay) =>
  openHours ?? (open ? [{ start, end }] : []);

export const openWeek = (schedule: ScheduleType, allDayTime = false): EditedWeek => {
  const days = schedule.map((day) => {
    const label = t('WEEKDAYS_LONG')[placeOf(day)] ?? '';
    const labelShort = label.slice(0, 1).toUpperCase();
    return { ...day, openHours: readHours(day), open24: day.open24 ?? false, label, labelShort };
  });
  const firstOpen = days.find(({ open }) => open);
  return {
    days,
    allDayTime,
    allDayOpenHours: (allDayTime && firstOpen?.openHours) || [],
    allOpen24: days.every(({ open, open24 }) => !open || open24),
  };
};

const changeDay = (week: EditedWeek, dow: number[], change: (day: EditedDay) => EditedDay): EditedWeek => ({
  ...week,
  days: week.days.map((day) => (day.dow[0] === dow[0] ? change(day) : day)),
});

/** The shared hours become those of every open day. */
const share = (week: EditedWeek, allDayOpenHours: HourRange[]): EditedWeek => ({
  ...week,
  allDayOpenHours,
  days: week.days.map((day) => (day.open ? withHours(day, allDayOpenHours) : day)),
});

export const toggleDay = (week: EditedWeek, dow: number[]): EditedWeek => {
  const { allDayTime, allDayOpenHours } = week;
  const usual = allDayTime ? allDayOpenHours : defaultHours;
  const toggled = changeDay(week, dow, (day) => {
    const changed = { ...day, open: !day.open };
    const takesShared = changed.open && allDayTime && allDayOpenHours.length > 0;
    return takesShared ? withHours(changed, allDayOpenHours) : changed;
  });
  return { ...toggled, days: toggled.days.map((day) => (day.openHours.length > 0 ? day : withHours(day, usual))) };
};

export const toggleAllDays = (week: EditedWeek, allDayTime: boolean): EditedWeek => {
  if (!allDayTime) return { ...week, allDayTime };
  const model = week.days.find(({ open, openHours }) => open && openHours.length > 0);
  return share({ ...week, allDayTime }, model?.openHours ?? defaultHours);
};

/** Without a day it is meant for all open ones. */
export const setOpen24 = (week: EditedWeek, open24: boolean, dow?: number[]): EditedWeek => ({
  ...week,
  allOpen24: open24,
  days: week.days.map((day) => {
    const isMeant = dow ? day.dow[0] === dow[0] : day.open;
    if (!isMeant) return day;
    return { ...(open24 ? withHours(day, wholeDay) : day), open24 };
  }),
});

/** Changes the hours of one day, or without a day those that all share. */
export const changeHours = (
  week: EditedWeek,
  dow: number[] | undefined,
  change: (ranges: HourRange[]) => HourRange[],
): EditedWeek =>
  dow
    ? changeDay(week, dow, (day) => withHours(day, change(day.openHours)))
    : share(week, change(week.allDayOpenHours));

export const setHourOf =
  (index: number, key: keyof HourRange, hour: string) =>
  (ranges: HourRange[]): HourRange[] =>
    ranges.map((range, place) => (place === index ? { ...range, [key]: hour } : range));

/** It begins where the last one ends. */
export const addRange = (ranges: HourRange[]): HourRange[] => {
  const last = ranges.at(-1);
  return last ? [...ranges, { start: displayHourFromString(last.end), end: '23:00' }] : defaultHours;
};

export const removeRange =
  (index: number) =>
  (ranges: HourRange[]): HourRange[] =>
    ranges.length > 1 ? ranges.filter((_, place) => place !== index) : ranges;

const lastMinute = 23 * 60 + 59;

/** Between which minutes of the day a hour can be chosen, beside the ranges before and after it. */
export const getBounds = (ranges: readonly HourRange[], index: number, key: keyof HourRange) => {
  const [before, range, after] = [ranges[index - 1], ranges[index], ranges[index + 1]];
  const asLatest = (hour?: string) => (hour && minutesOf(hour) % (24 * 60)) || lastMinute;
  return key === 'start'
    ? { earliest: before ? minutesOf(before.end) : 0, latest: asLatest(range?.end) }
    : { earliest: minutesOf(range?.start ?? '') + 15, latest: asLatest(after?.start) };
};

/** Some day is open, and no hours begin when they end. */
export const isValidWeek = ({ days }: EditedWeek) =>
  days.some(({ open }) => open) &&
  days.every(({ openHours }) => openHours.every(({ start, end }) => minutesOf(start) !== minutesOf(end)));

export const closeWeek = ({ days }: EditedWeek): ScheduleType =>
  days.map((day) => (day.open ? day : { ...day, start: '00:00', end: '00:01', openHours: [] }));
