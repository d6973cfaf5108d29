import type { Building } from '../building.mts';
import { nowIn, zoneOf } from '../condos.mts';
import { Refusal } from '../refusal.mts';
import { getBlockedSlots, getMinutesBetween, isOpenFrom, isOpenUntil, isSelectedSlotLocked } from './bookingRules.mts';
import { bookings, countTaken, isTakenFor, timesOf } from './bookings.mts';
import type { Resource } from './resources.mts';

const minute = 60_000;

/** A refusal whose reason the application knows by its name, and tells in the user's language. */
export const refuse = (error: string | number, reason: string, details?: string) =>
  new Refusal('BAD_REQUEST', reason, { error, details });

const notAvailable = (reason: string) => refuse('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE', reason);

/** From one reading of the building's clock to another. */
export interface Range {
  start: number;
  end: number;
}

interface Wish extends Range {
  isAllDay: boolean;
  isHalfDay: boolean;
  quantity: number;
  /** Who books: what others only wish for doesn't stand in the way. */
  userId: string;
  /** Bookings that make way for this one. */
  replaced: string[];
  /** When it has been booked until now. */
  former?: Range;
}

/** A date that reads the same on this machine's clock, as the booking rules take it. */
export const toLocalDate = (reading: number) => {
  const date = new Date(reading);
  return new Date(
    date.getUTCFullYear(),
    date.getUTCMonth(),
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
  );
};

/** The opening hours of the day that begins at a reading. */
export const hoursOn = ({ openHours }: Resource, midnight: number) => {
  const weekday = (new Date(midnight).getUTCDay() + 6) % 7;
  const monday = midnight - weekday * 1440 * minute;
  return openHours
    .filter(({ start }) => Math.floor(start / 1440) === weekday)
    .map((hours) => ({ ...hours, start: monday + hours.start * minute, end: monday + hours.end * minute }));
};

const readStamp = (year: number, stamp: number) => {
  const [month = 1, day = 1, hour = 0, min = 0] = (String(stamp).padStart(8, '0').match(/../g) ?? []).map(Number);
  return Date.UTC(year, month - 1, day, hour, min);
};

/** When it is closed although it usually opens, in the years that the range touches. */
export const listClosures = ({ closedHours, yearlyClosedHours }: Resource, { start, end }: Range): Range[] => {
  const [first, last] = [new Date(start).getUTCFullYear() - 1, new Date(end).getUTCFullYear()];
  const years = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  const yearly = yearlyClosedHours.flatMap((closure) =>
    years.map((year) => ({
      start: readStamp(year, closure.start),
      end: readStamp(closure.end < closure.start ? year + 1 : year, closure.end),
    })),
  );
  return [...closedHours, ...yearly].filter((closure) => closure.start < end && closure.end > start);
};

/** Whether the resource is open at the start and at the end, or the range is made of its preset intervals. */
export const isOpenFor = (resource: Resource, { start, end }: Range) => {
  const [from, to] = [toLocalDate(start), toLocalDate(end)];
  const isOpen =
    isSelectedSlotLocked(resource, from, to) ||
    (isOpenFrom(resource.openHours, from) && isOpenUntil(resource.openHours, to));
  return isOpen && listClosures(resource, { start, end }).length === 0;
};

const limits = { minutes: minute, hours: 60 * minute, days: 1440 * minute };

const latestStart = ({ limitEarlyBookingValue: value, limitEarlyBookingScale: scale }: Resource, now: number) => {
  if (!value || !scale) return Number.POSITIVE_INFINITY;
  return scale === 'months'
    ? new Date(now).setUTCMonth(new Date(now).getUTCMonth() + value)
    : now + value * limits[scale];
};

const checkStart = (resource: Resource, wish: Wish, now: number) => {
  const { start, isAllDay, isHalfDay } = wish;
  const { limitEarlyBookingValue: value, limitEarlyBookingScale: scale } = resource;
  if (start > latestStart(resource, now)) {
    throw refuse('RESA__EARLY_BOOK_ERROR', 'Too far ahead', JSON.stringify({ value, scale }));
  }
  const mayHavePassed =
    (isAllDay && resource.allowPassedWholeDayBook) ||
    (isHalfDay && resource.allowPassedHalfDayBook) ||
    isSelectedSlotLocked(resource, toLocalDate(start), toLocalDate(wish.end));
  if (mayHavePassed) return;
  if (start < now - (now % minute)) throw refuse('RESERVATION__PAST_DATE', 'It has begun');
  const notice = Math.max(resource.preparationTime, resource.blockedHoursFromNow * 60);
  if (start < now - (now % minute) + notice * minute) throw notAvailable(`It needs ${notice} minutes of notice`);
};

const checkLength = (resource: Resource, { start, end, isAllDay, isHalfDay }: Wish) => {
  const [from, to] = [toLocalDate(start), toLocalDate(end)];
  const isWholeDay = isAllDay && resource.allowWholeDayBook;
  if (!isWholeDay && getBlockedSlots(resource, from, to)) throw notAvailable('It is booked by preset intervals');
  if (isSelectedSlotLocked(resource, from, to)) return;
  const { durationMin, durationMax, edlDuration = 0, timeSlotMinutes } = resource;
  const length = getMinutesBetween(from, to);
  if (durationMax && length > durationMax) throw refuse('RESA__MAX_DURATION_REACHED', 'Too long');
  if (length < Math.max(durationMin, edlDuration)) throw notAvailable('Too short');
  if (timeSlotMinutes && length % timeSlotMinutes && !isWholeDay && !isHalfDay) {
    throw notAvailable(`It is booked by ${timeSlotMinutes} minutes`);
  }
};

/** The bookings that keep somebody from booking a resource. */
export const listTaken = (building: Building, resourceId: string, userId: string, replaced: string[] = []) =>
  building
    .list(bookings)
    .filter((booking) => booking.resourceId === resourceId && !replaced.includes(booking._id))
    .filter((booking) => isTakenFor(booking, userId));

export const checkFree = (
  building: Building,
  resource: Resource,
  { quantity, userId, replaced, ...range }: Pick<Wish, 'start' | 'end' | 'quantity' | 'userId' | 'replaced'>,
) => {
  const taken = countTaken(
    listTaken(building, resource._id, userId, replaced),
    timesOf(range.start, range.end, zoneOf(building, resource.condoId)),
    resource.preparationTime * minute,
  );
  if (taken + quantity > resource.quantity) throw refuse(412, 'It is taken');
};

/** Refuses what the resource can't be had for. Times that a booking has already are only checked for free units. */
export const checkTimes = (building: Building, resource: Resource, wish: Wish) => {
  const { start, end, former } = wish;
  if (end <= start) throw refuse('RESERVATION__INVALID_END', 'It ends before it starts');
  if (start !== former?.start || end !== former.end) {
    const now = nowIn(building, resource.condoId);
    if (end <= now) throw refuse('RESERVATION__PAST_DATE', 'It is over');
    if (start !== former?.start) checkStart(resource, wish, now);
    if (!isOpenFor(resource, wish)) throw refuse('RESERVATION__NOT_OPENED', 'It is closed then');
    checkLength(resource, wish);
  }
  checkFree(building, resource, wish);
};
