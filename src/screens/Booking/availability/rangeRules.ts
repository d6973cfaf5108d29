/*
 * Places a requested range on the resource's opening hours and puts it through three groups of
 * checks, which merge their refusals into one answer: a status and the texts for the two ends.
 * `placeRange` comes first, because the checks read the times, the clock and the excluded bookings
 * from its result. The order of the groups matters, since the later ones are skipped once certain
 * texts are set. Bookings are counted against the units of the resource, and nothing is kept
 * between calls.
 */
import { getCondoNow } from '~/core/buildings';
import { dayjs, dropSeconds, getDayOfWeek, moveClock } from '~/core/dates';
import { t } from '~/translations';
import type { BookingFormData, HalfDaySlot } from '../bookingTypes';
import type { OpenHoursEntry, Resource } from '../resourceTypes';
import {
  dayMinutes,
  getBlockedSlots,
  getMinutesBetween,
  getWeekday,
  isOpenFrom,
  isOpenUntil,
  isSelectedSlotLocked,
  toClockMinute,
} from './openHours';
import { getEarlyBookText, getFromToText, getHourText, getMinutesStr } from './refusalTexts';

// Whether a resource of the store can be booked from one time to another. What bookings carry as their resource has rules
// of its own, in `slotRules`: the two records differ, and so do the messages.

export const datesIntersect = (start: Date, end: Date, otherStart: Date, otherEnd: Date) =>
  start < otherEnd && end > otherStart;

/**
 * A booking without an id can't be recognised as an excluded one and therefore counts.
 */
const getTakenSlots = ({ takenSlots }: Resource, excludedIds: readonly string[]) =>
  (takenSlots ?? [])
    .flatMap((day) => day.takenSlots)
    .filter(({ reservationId }) => !reservationId || !excludedIds.includes(reservationId));

const getUnits = ({ quantity }: Resource) => quantity || 1;

/** The first booking that holds the resource at that time, when no unit of it is free. */
export const isResourceBooked = (resource: Resource, time: Date, excludedIds: readonly string[] = []) => {
  // Both comparisons are strict: a booking from 09:00 to 10:00 no longer holds the resource at
  // 10:00, and one from 11:00 doesn't hold it yet at 11:00.
  const taken = getTakenSlots(resource, excludedIds).filter(({ start, end }) => start < time && time < end);
  return taken.length >= getUnits(resource) ? taken[0] : undefined;
};

/** The same for a range of time. Each booking in it counts as a unit, also when one follows the other. */
export const isResourceIntervalBooked = (
  resource: Resource,
  start: Date,
  end: Date,
  excludedIds: readonly string[] = [],
) => {
  const taken = getTakenSlots(resource, excludedIds).filter((slot) => datesIntersect(slot.start, slot.end, start, end));
  const [slot] = taken;
  return slot && taken.length >= getUnits(resource) ? { bookedFrom: slot.start, slot } : undefined;
};

const setDayMinute = (date: Date, weekMinute: number) => {
  const result = new Date(date);
  // Minute 1920 less one day for Tuesday is 480, so 08:00; a closing at midnight gives 1440, which
  // `setHours` carries into the next day.
  result.setHours(0, weekMinute - getDayOfWeek(date) * dayMinutes);
  return result;
};

const getDayHours = (openHours: readonly OpenHoursEntry[] | null | undefined, date: Date) =>
  (openHours ?? []).filter(({ start }) => getWeekday(start) === getDayOfWeek(date));

/** The opening, or the closing, of the date's weekday; the date itself when that is closed. */
export const setDateHoursMins = (openHours: Resource['openHours'], date: Date, useEnd = false) => {
  const hours = getDayHours(openHours, date);
  // First and last go by the order of the list, so a weekday's entries have to stand in order of
  // time.
  const minute = useEnd ? hours.at(-1)?.end : hours[0]?.start;
  return minute === undefined ? date : setDayMinute(date, minute);
};

/** The start, or the end, of a half day; the date itself on a weekday that has no two. */
export const setHalfDayDateHour = (
  openHours: Resource['openHours'],
  date: Date,
  useEnd: boolean,
  halfDaySlot: HalfDaySlot,
) => {
  const [morning, afternoon, third] = getDayHours(openHours, date).filter(({ isHalfDay }) => isHalfDay);
  if (!morning || !afternoon || third) return date;
  const { start, end } = halfDaySlot === 'morning' ? morning : afternoon;
  return setDayMinute(date, useEnd ? end : start);
};

export interface RangeQuestion {
  resource: Resource;
  availabilityStartTime: Date;
  availabilityEndTime: Date;
  wholeDay?: boolean;
  isHalfDay?: boolean;
  halfDaySlot?: HalfDaySlot | null;
  /** Bookings that don't count, such as the one that is changed. */
  excludeReservations?: readonly string[];
  /** The booking form asks. */
  resaForm?: boolean;
  form?: Pick<BookingFormData, 'isRecurring' | 'recurringEnd'>;
  /** The time on the building's clock. */
  now?: Date;
}

export type AvailabilityStatus = 'available' | 'unavailable' | 'booked' | 'closed';

/** What to say under the start and under the end. */
interface RangeAnswer {
  start?: string;
  end?: string;
  status: AvailabilityStatus;
}

interface Range extends RangeQuestion {
  start: Date;
  end: Date;
  now: Date;
  excludeReservations: readonly string[];
  isLocked: boolean;
}

const placeRange = (question: RangeQuestion): Range => {
  const { resource, availabilityStartTime, availabilityEndTime, wholeDay, halfDaySlot } = question;
  const { openHours } = resource;
  let start = wholeDay ? setDateHoursMins(openHours, availabilityStartTime) : availabilityStartTime;
  let end = wholeDay ? setDateHoursMins(openHours, availabilityEndTime, true) : availabilityEndTime;
  // Both ends are read from the start's weekday. Where that has no two half days, both become the
  // start itself, and `checkEnd` refuses the empty range.
  if (halfDaySlot) {
    end = setHalfDayDateHour(openHours, start, true, halfDaySlot);
    start = setHalfDayDateHour(openHours, start, false, halfDaySlot);
  }
  return {
    ...question,
    now: question.now ?? getCondoNow(resource.condoId),
    excludeReservations: question.excludeReservations ?? [],
    start: dropSeconds(start),
    end: dropSeconds(end),
    isLocked: isSelectedSlotLocked(resource, availabilityStartTime, availabilityEndTime),
  };
};

/**
 * Anything falsy means no objection. The answer holds what earlier checks have said, for a check
 * that depends on it.
 */
type Check = (range: Range, answer: RangeAnswer) => RangeAnswer | false | null | undefined | 0;

const notAvailable = () => t('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE');

const checkStart: Check = ({ resource, start, now, wholeDay, isHalfDay }) => {
  const mayHavePassed =
    (wholeDay && resource.allowPassedWholeDayBook) || (isHalfDay && resource.allowPassedHalfDayBook);
  // Compared by the minute, so at 09:20:40 a start at 09:20 has not passed.
  const isPast = toClockMinute(start) < toClockMinute(now);
  return isPast && !mayHavePassed && { start: t('RESERVATION__PAST_DATE'), status: 'unavailable' };
};

const checkEnd: Check = ({ start, end, now }) => {
  if (start >= end) return { end: t('RESERVATION__INVALID_END'), status: 'unavailable' };
  // There is no exception for whole or half days here: they may have begun, but not be over.
  return end < now && { end: t('RESERVATION__PAST_DATE'), status: 'unavailable' };
};

const checkFullDay: Check = ({ resource, start, wholeDay, excludeReservations }) => {
  const { quantity, takenSlots } = resource;
  const day = dayjs(start).format('YYYY-MM-DD');
  const today = { ...resource, takenSlots: takenSlots?.filter((entry) => entry.day === day) };
  // Counts the bookings at whatever hour of the start's day, and leaves the matter to later checks
  // when the resource has no quantity.
  const isFull = wholeDay && quantity && getTakenSlots(today, excludeReservations).length >= quantity;
  return isFull && { start: notAvailable(), status: 'booked' };
};

const checkHoursFromNow: Check = ({ resource: { blockedHoursFromNow }, start, now }) =>
  blockedHoursFromNow &&
  start < moveClock(now, blockedHoursFromNow * 60) && { start: notAvailable(), status: 'unavailable' };

const checkOpening: Check = ({ resource, start, end, isLocked }) => {
  if (isLocked) return undefined;
  const openHours = resource.openHours ?? [];
  const closed = t('RESERVATION__NOT_OPENED');
  // Only the two ends are looked up, so a range may run through several entries, as 09:30 to 13:00
  // does through 8 to 10, 10 to 12 and 12 to 18. Without opening hours both ends are closed.
  const refusal = {
    ...(!isOpenFrom(openHours, start) && { start: closed }),
    ...(!isOpenUntil(openHours, end) && { end: closed }),
  };
  return Object.keys(refusal).length > 0 && { ...refusal, status: 'closed' };
};

const checkClosures: Check = ({ resource, start, end }) => {
  const closure = resource.closedIntervals?.find((closed) => datesIntersect(closed.start, closed.end, start, end));
  return closure && { start: getFromToText('RESERVATION__RESOURCE_CLOSED_FROMTO', closure), status: 'closed' };
};

const checkEarlyBooking: Check = ({ resource, start, form, now }, answer) => {
  const { limitEarlyBookingValue: value, limitEarlyBookingScale: scale } = resource;
  if (!value || !scale || answer.end) return undefined;
  const { day, month, year } = (form?.isRecurring && form.recurringEnd) || {};
  // Counts whole units from now to the last day of the series, at the present time of day; `dayjs`
  // numbers months from 0. From 1 June to 1 August is 2 months, which already reaches a limit of
  // 2.
  const isSeriesTooLong =
    day &&
    month &&
    year &&
    dayjs(now)
      .year(year)
      .month(month - 1)
      .date(day)
      .diff(now, scale) >= value;
  // A single start exactly at the limit is still allowed, unlike a series that reaches it.
  const isTooEarly = dayjs(start).isAfter(dayjs(now).add(value, scale));
  return (isTooEarly || isSeriesTooLong) && { start: getEarlyBookText(value, scale), status: 'unavailable' };
};

/** Of what has begun, lists and plans offer the next quarter of an hour. */
const isQuick = ({ start, end, now }: Range) =>
  toClockMinute(start) < toClockMinute(now) + 15 && getMinutesBetween(start, end) <= 15;

const checkPresets: Check = (range) => {
  const { resource, start, end, wholeDay, resaForm } = range;
  // Finds a preset interval only where an end of the range falls inside it: with one from 10:00 to
  // 12:00, a range from 10:00 to 11:00 cuts it, while 09:30 to 13:00 takes it whole.
  const preset = getBlockedSlots(resource, start, end);
  if (!preset || (wholeDay && resource.allowWholeDayBook)) return undefined;
  const isWithin = preset.start <= start && preset.end >= end;
  const isOffered =
    (resource.allowWholeDayBook && resource.allowPassedWholeDayBook && isWithin) ||
    (preset.foundSlot.isHalfDay && resource.allowPassedHalfDayBook && preset.start <= start && preset.end >= start);
  if (!resaForm && isQuick(range) && isOffered) return undefined;
  const hours = { START: getHourText(preset.start), END: getHourText(preset.end) };
  return { start: t('RESERVATION__RESOURCE_BLOCKED_FROMTO', hours), status: 'unavailable' };
};

const checkNoticeAndBookings: Check = ({ resource, start, now, excludeReservations }) => {
  const { preparationTime } = resource;
  const time = { TIME: getMinutesStr(preparationTime ?? 0) };
  const isBooked = isResourceBooked(resource, start, excludeReservations);
  const getStartText = () => {
    if (preparationTime && start < moveClock(now, preparationTime)) return t('RESERVATION__BOOK_IN_ADVANCE', time);
    // With 30 minutes of preparation a start at 12:15 is tested at 11:45, within a booking that
    // lasts until 12:00; a start at 12:30 is tested at 12:00 and passes.
    if (preparationTime && isResourceBooked(resource, moveClock(start, -preparationTime), excludeReservations)) {
      return t('RESERVATION__BOOK_PREPARATION_TIME', time);
    }
    return isBooked ? notAvailable() : undefined;
  };
  const text = getStartText();
  // The status is `booked` even when the text speaks of notice or preparation, and both ends are
  // marked because the start itself lies in a booking.
  if (isBooked) return { start: text, end: notAvailable(), status: 'booked' };
  return text ? { start: text, status: 'unavailable' } : undefined;
};

/**
 * Finds what a test of the start alone misses: a booking that begins with the range or later in
 * it.
 */
const checkOverlap: Check = ({ resource, start, end, excludeReservations }) =>
  isResourceIntervalBooked(resource, start, end, excludeReservations) && { start: notAvailable(), status: 'booked' };

const checkLength: Check = ({ resource, start, end, wholeDay, isHalfDay, isLocked }) => {
  // A range that begins and ends with preset intervals is taken as it is, whatever its length.
  if (isLocked) return undefined;
  const { timeSlotMinutes, durationMax, durationMin } = resource;
  const length = getMinutesBetween(start, end);
  // From 10:00 to 10:50, slots of 30 leave 20 minutes over. An end at 23:59 counts as midnight, so
  // 18:00 to 23:59 is 360 minutes and fits slots of 60.
  if (timeSlotMinutes && length % timeSlotMinutes && !wholeDay && !isHalfDay) {
    const slot = { SLOT: timeSlotMinutes, SLOTSCALE: t('MINUTES') };
    return { end: t('RESERVATION__RESOURCE_MIN_SLOT', slot), status: 'unavailable' };
  }
  if (durationMax && durationMax > 0 && durationMax < length) {
    return { end: t('RESA_MAXIMUM_DURATION_REACHED', { durationMax }), status: 'unavailable' };
  }
  if (durationMin && length < durationMin) {
    return { end: t('RESA__RESOURCE_MIN_DURATION', { MINDURATION: durationMin }), status: 'unavailable' };
  }
  return undefined;
};

/** All of these have their say, and the last one counts. */
const basicChecks = [checkStart, checkEnd, checkFullDay, checkHoursFromNow, checkOpening];
/** These are asked while there is nothing to say under the start, */
const startChecks = [checkClosures, checkEarlyBooking, checkPresets];
/** and these while there is nothing to say at all. */
const furtherChecks = [checkNoticeAndBookings, checkOverlap, checkLength];

/** Whether a resource can be booked from one time to another, and if not, why. */
export const validateBookDates = (question: RangeQuestion): RangeAnswer => {
  const range = placeRange(question);
  const answer: RangeAnswer = { status: 'available' };
  // Each refusal is laid over the answer: a later one replaces the status and a text under the
  // same end, and leaves the other text standing.
  const ask = (check: Check) => Object.assign(answer, check(range, answer) || {});
  for (const check of basicChecks) ask(check);
  // The condition is read anew before each check, so the first text under the start ends the
  // group.
  for (const check of startChecks) if (!answer.start) ask(check);
  for (const check of furtherChecks) if (!answer.start && !answer.end) ask(check);
  return answer;
};
