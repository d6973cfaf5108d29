import type { OpenHoursEntry, OpenHoursSummary } from '../resourceTypes';

// The local building reads this file too, so it imports nothing but types.

export const dayMinutes = 24 * 60;
const weekMinutes = 7 * dayMinutes;

/**
 * The minute that a date's clock reads, counted from a Monday. Bookings are calculated with these: between two dates they
 * leave out nothing when this device's clock changes, since the building's may not.
 */
export const toClockMinute = (date: Date) =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), date.getHours(), date.getMinutes()) / 60_000 +
  3 * dayMinutes; // 1970 began on a Thursday

/** The same for an end: forms write the end of a day as 23:59. */
export const toEndMinute = (date: Date) => {
  const minute = toClockMinute(date);
  return minute % dayMinutes === dayMinutes - 1 ? minute + 1 : minute;
};

export const getMinutesBetween = (start: Date, end: Date) => toEndMinute(end) - toClockMinute(start);

export const fromClockMinute = (minute: number) => {
  const reading = new Date((minute - 3 * dayMinutes) * 60_000);
  return new Date(reading.getUTCFullYear(), reading.getUTCMonth(), reading.getUTCDate(), 0, minute % dayMinutes);
};

export const getWeekday = (minute: number) => Math.floor((minute % weekMinutes) / dayMinutes);

/** When the minute's week began. */
export const startOfWeek = (minute: number) => minute - (minute % weekMinutes);

const getWeekMinute = (date: Date) => toClockMinute(date) % weekMinutes;

/** An end with the week is its last minute, not the first one of the next. */
const getWeekEndMinute = (date: Date) => toEndMinute(date) % weekMinutes || weekMinutes;

export const isOpenFrom = (openHours: readonly OpenHoursEntry[], start: Date) => {
  const minute = getWeekMinute(start);
  return openHours.some((entry) => entry.start <= minute && minute < entry.end);
};

export const isOpenUntil = (openHours: readonly OpenHoursEntry[], end: Date) => {
  const minute = getWeekEndMinute(end);
  return openHours.some((entry) => entry.start < minute && minute <= entry.end);
};

interface WithOpenHours {
  openHours?: readonly OpenHoursEntry[] | null;
}

/** Whether the range begins with a preset interval and ends with one. */
export const isSelectedSlotLocked = ({ openHours }: WithOpenHours, start: Date, end: Date) => {
  const locked = openHours?.filter(({ isLocked }) => isLocked) ?? [];
  const [from, to] = [getWeekMinute(start), getWeekEndMinute(end)];
  return locked.some((entry) => entry.start === from) && locked.some((entry) => entry.end === to);
};

/** The first preset interval that the range takes a part of, and not the whole. */
export const getBlockedSlots = ({ openHours }: WithOpenHours, start: Date, end: Date) => {
  const [from, to] = [toClockMinute(start), toEndMinute(end)];
  // Only intervals on the first and on the last day can be cut.
  for (const day of [from, to]) {
    const week = startOfWeek(day);
    const isCut = (entry: OpenHoursEntry) =>
      [from, to].some((minute) => week + entry.start < minute && minute < week + entry.end);
    const foundSlot = openHours?.find(
      (entry) => entry.isLocked && getWeekday(entry.start) === getWeekday(day) && isCut(entry),
    );
    if (foundSlot) {
      return { start: fromClockMinute(week + foundSlot.start), end: fromClockMinute(week + foundSlot.end), foundSlot };
    }
  }
  return undefined;
};

/** Sums the opening hours up by weekday. */
export const getFirstEndOpenDays = (openHours: readonly OpenHoursEntry[]): OpenHoursSummary => {
  const days = Array.from({ length: 7 }, (_, day) => openHours.filter(({ start }) => getWeekday(start) === day));
  const starts = openHours.map(({ start }) => start);
  const ends = openHours.map(({ end }) => end);

  return {
    weekStartDay: days.findIndex((entries) => entries.length > 0),
    weekOpenHours: days.map((entries) => {
      const [first, ...others] = [...entries].sort((a, b) => a.start - b.start);
      if (!first) return null;
      const span = { start: first.start, end: first.end, closedHours: 0 };
      for (const { start, end } of others) {
        span.closedHours += Math.max(0, start - span.end);
        span.end = Math.max(span.end, end);
      }
      return span;
    }),
    weekTime: openHours.length ? Math.max(...ends) - Math.min(...starts) : 0,
    halfDaySlots: openHours.filter(({ isHalfDay }) => isHalfDay).map(({ start, end }) => ({ start, end })),
    dailyOpenHours: days.map((entries, day) =>
      entries.map((entry) => ({
        ...entry,
        start: (entry.start - day * dayMinutes) / 60,
        end: (entry.end - day * dayMinutes) / 60,
      })),
    ),
  };
};
