import { getCondoNow } from '~/core/buildings';
import { dayjs, dropSeconds, moveClock } from '~/core/dates';
import { t } from '~/translations';
import type { CalendarTakenSlots, OpenHoursEntry, ResourceDetails, TakenStretch } from '../resourceTypes';
import {
  dayMinutes,
  fromClockMinute,
  getBlockedSlots,
  getMinutesBetween,
  getWeekday,
  isOpenFrom,
  isOpenUntil,
  isSelectedSlotLocked,
  startOfWeek,
  toClockMinute,
} from './openHours';
import { getEarlyBookText, getFromToText, getMinutesStr } from './refusalTexts';

// Whether a resource can be booked from one time to another, of resources as bookings carry them and `get-resource-detail`
// answers them. The store's own have `rangeRules`.

type WithOpenHours = Pick<ResourceDetails, 'openHours'>;

interface Interval {
  start: Date;
  end: Date;
}

const meet = (one: Interval, other: Interval) => one.start < other.end && one.end > other.start;

/** A year's date of a closure that recurs each year; `stamp` is MMDDHHmm as a number. */
export const convertYearlyToDate = (stamp: number, year: number) => {
  const [month = 1, day = 1, hour = 0, minute = 0] = (String(stamp).padStart(8, '0').match(/../g) ?? []).map(Number);
  return new Date(year, month - 1, day, hour, minute);
};

const findClosure = ({ closedHours, yearlyClosedHours }: ResourceDetails, range: Interval) => {
  // They hold what the building's clock reads, as if it were UTC.
  const readClock = (reading: number) => moveClock(new Date(reading), new Date(reading).getTimezoneOffset());
  const closures = (closedHours ?? []).map(({ start, end }) => ({ start: readClock(start), end: readClock(end) }));
  const year = range.start.getFullYear();
  const yearly = (yearlyClosedHours ?? []).flatMap(({ start, end }) =>
    [year - 1, year, year + 1].map((startYear) => ({
      start: convertYearlyToDate(start, startYear),
      // One over New Year's Eve ends in the next year.
      end: convertYearlyToDate(end, end < start ? startYear + 1 : startYear),
    })),
  );
  return [...closures, ...yearly].find((closure) => meet(closure, range));
};

/** HHmm on a day, YYYYMMDD: 2400 is the next midnight. */
const placeTime = (day: number, time: number) =>
  new Date(Math.floor(day / 10000), (Math.floor(day / 100) % 100) - 1, day % 100, Math.floor(time / 100), time % 100);

const toDayNumber = (date: Date) => date.getFullYear() * 10000 + (date.getMonth() + 1) * 100 + date.getDate();

interface TakenQuestion extends Interval {
  takenSlots: CalendarTakenSlots;
  /** The signed-in user: what others have pending keeps nobody from booking. */
  userId?: string | null;
  excludedReservationId?: string | null;
  /** Minutes that stay free before and after each booking. */
  preparationTime?: number | null;
}

/** When the stretch holds the resource, if that and its preparation meet the range. */
const checkSlot = (
  stretch: TakenStretch,
  day: number,
  { excludedReservationId, userId, preparationTime, ...range }: TakenQuestion,
) => {
  const counts = stretch.reservationId !== excludedReservationId && (!stretch.pending || stretch.userId === userId);
  const slot = { start: placeTime(day, stretch.start), end: placeTime(day, stretch.end) };
  const margin = preparationTime ?? 0;
  const widened = { start: moveClock(slot.start, -margin), end: moveClock(slot.end, margin) };
  return counts && meet(widened, range) ? slot : undefined;
};

/**
 * Puts the bookings that meet the range into as few lanes as they need side by side: as many as units are taken. Those of
 * another day have lanes of their own, unless they go on from one that ends at midnight.
 */
export const checkBookTakenSlots = (question: TakenQuestion) => {
  const [firstDay, lastDay] = [toDayNumber(question.start), toDayNumber(question.end)];
  const lanes: Interval[] = [];
  for (const { date, slotsTaken = [] } of question.takenSlots) {
    if (date < firstDay || lastDay < date) continue;
    const slots = slotsTaken
      .map((stretch) => checkSlot(stretch, date, question))
      .filter((slot) => slot !== undefined)
      .sort((a, b) => Number(a.start) - Number(b.start) || Number(a.end) - Number(b.end));
    const lanesOfDay: Interval[] = [];
    for (const slot of slots) {
      const lane = lanesOfDay.find(({ end }) => end <= slot.start);
      if (lane) lane.end = slot.end;
      else lanesOfDay.push(slot);
    }
    for (const lane of lanesOfDay) {
      const former = lanes.find(({ end }) => end.getTime() === lane.start.getTime());
      if (former) former.end = lane.end;
      else lanes.push(lane);
    }
  }
  const pattern = `${t('DATE_FORMAT_NUMERIC')}, ${t('DATE_FORMAT_HOUR')}`;
  return lanes.map(({ start, end }) => ({ start: dayjs(start).format(pattern), end: dayjs(end).format(pattern) }));
};

interface DatesQuestion extends TakenQuestion {
  resource: ResourceDetails;
  acceptPastStart?: boolean;
  wholeDay?: boolean;
  halfDay?: boolean;
  unitsInUse?: number;
  /** The time on the building's clock. */
  now?: Date;
}

const findStartError = (question: DatesQuestion, now: Date, isLocked: boolean) => {
  const { resource, start, end, wholeDay, halfDay, acceptPastStart } = question;
  const { limitEarlyBookingValue: value, limitEarlyBookingScale: scale } = resource;
  if (value && scale && dayjs(start).isAfter(dayjs(now).add(value, scale))) return getEarlyBookText(value, scale);
  if (!isLocked && !isOpenFrom(resource.openHours ?? [], start)) return t('RESERVATION__NOT_OPENED');

  const mayHavePassed =
    acceptPastStart ||
    isLocked ||
    (wholeDay && resource.allowPassedWholeDayBook) ||
    (halfDay && resource.allowPassedHalfDayBook);
  if (start < now && !mayHavePassed) return t('RESERVATION__PAST_DATE');

  const closure = findClosure(resource, { start, end });
  if (closure) return getFromToText('RESERVATION__RESOURCE_CLOSED_FROMTO', closure);
  const preset = wholeDay && resource.allowWholeDayBook ? undefined : getBlockedSlots(resource, start, end);
  return preset && getFromToText('RESERVATION__RESOURCE_BLOCKED_FROMTO', preset);
};

const findEndError = ({ resource, start, end, halfDay }: DatesQuestion, now: Date, isLocked: boolean) => {
  if (!isLocked && !isOpenUntil(resource.openHours ?? [], end)) return t('RESERVATION__NOT_OPENED');
  if (end <= start) return t('RESERVATION__INVALID_END');
  return end < now && !(halfDay && resource.allowPassedHalfDayBook) ? t('RESERVATION__PAST_DATE') : undefined;
};

const findTakenError = (question: DatesQuestion, now: Date) => {
  const { resource, start, unitsInUse } = question;
  const { preparationTime, quantity } = resource;
  if (quantity && unitsInUse !== undefined && unitsInUse >= quantity) {
    return t('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE');
  }
  const time = { TIME: getMinutesStr(preparationTime ?? 0) };
  if (preparationTime && start < moveClock(now, preparationTime)) return t('RESERVATION__BOOK_IN_ADVANCE', time);

  const lanes = checkBookTakenSlots({ ...question, preparationTime });
  const [lane] = lanes;
  if (!lane || (quantity && lanes.length < quantity)) return undefined;
  const text = t('RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE', { START: lane.start, END: lane.end });
  return preparationTime ? `${text} ${t('RESERVATION__BOOK_PREPARATION_TIME', time)}` : text;
};

const findLengthError = ({ resource, start, end, wholeDay, halfDay }: DatesQuestion) => {
  const { timeSlotDuration, timeSlotScale, durationMin } = resource;
  const length = getMinutesBetween(start, end);
  if (timeSlotDuration && timeSlotScale && !wholeDay && !halfDay) {
    const isMinutes = timeSlotScale === 'minutes';
    const SLOTSCALE = t(timeSlotScale === 'hours' ? 'HOUR' : 'MINUTES');
    if (length % (isMinutes ? timeSlotDuration : timeSlotDuration * 60)) {
      return t('RESERVATION__RESOURCE_MIN_SLOT', { SLOT: timeSlotDuration, SLOTSCALE });
    }
  }
  return durationMin && length < durationMin
    ? t('RESA__RESOURCE_MIN_DURATION', { MINDURATION: durationMin })
    : undefined;
};

/** What is wrong with the start of a booking, and with its end. */
export const validateBookDates = (question: DatesQuestion): { start?: string; end?: string } => {
  const { resource, start, end, now = getCondoNow(resource.condoId) } = question;
  const isLocked = isSelectedSlotLocked(resource, start, end);
  const startError = findStartError(question, now, isLocked);
  const endError = findEndError(question, now, isLocked);
  return {
    start: startError ?? (endError ? undefined : findTakenError(question, now)),
    end: endError ?? (isLocked ? undefined : findLengthError(question)),
  };
};

/** The date's day at the time of a preset interval, or of any opening. */
const placeOnDay = (date: Date, minute: number) => fromClockMinute(startOfWeek(toClockMinute(date)) + minute);

/** The end of the preset interval that starts at that time. */
export const shouldBeLockedSlot = ({ openHours }: WithOpenHours, date: Date) => {
  const minute = toClockMinute(date) - startOfWeek(toClockMinute(date));
  const preset = openHours?.find(({ isLocked, start }) => isLocked && start === minute);
  return preset && placeOnDay(date, preset.end);
};

const findFirstToday = (openHours: readonly OpenHoursEntry[], now: Date) => {
  const today = getWeekday(toClockMinute(now));
  const first = openHours.find(({ start, end }) => getWeekday(start) === today && end <= (today + 1) * dayMinutes);
  return first && placeOnDay(now, first.start);
};

/** When today's first opening, or first preset interval, starts; `now` is the time on the building's clock. */
export const getFirstTodaySlot = ({ openHours }: WithOpenHours, now: Date) => findFirstToday(openHours ?? [], now);
export const getFirstTodayLockedSlot = ({ openHours }: WithOpenHours, now: Date) =>
  findFirstToday(openHours?.filter(({ isLocked }) => isLocked) ?? [], now);

/** A range that starts with the next quarter of an hour, unless that is less than five minutes ahead. */
export const getDatesFromNow = (duration: number, now: Date) => {
  const quarter = [15, 30, 45].find((minute) => now.getMinutes() <= minute - 5) ?? 60;
  const nowStartDate = moveClock(dropSeconds(now), quarter - now.getMinutes());
  return { nowStartDate, nowEndDate: moveClock(nowStartDate, duration) };
};
