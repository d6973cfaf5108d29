import {
  convertDateObject,
  createDateObject,
  dropSeconds,
  getNextQuarterDate,
  isSameDay,
  moveClock,
  resaTimeToDate,
  setDateHoursMins,
} from '~/core/dates';
import { t } from '~/translations';
import {
  getFirstEndOpenDays,
  getMinutesBetween,
  getWeekday,
  isOpenFrom,
  isOpenUntil,
  isSelectedSlotLocked,
  toClockMinute,
} from '../availability/openHours';
import { validateBookDates } from '../availability/rangeRules';
import type { Booking, BookingFormData } from '../bookingTypes';
import type { Resource } from '../resourceTypes';
import { canSelectAllDay } from './bookingFormPermissions';
import {
  dateObjectsAreEqual,
  generateInitialForm,
  getHalfDayOptions,
  getHalfDayOptionsForDay,
  getMinimumStartDate,
  getSelectedHalfDayOption,
  minBookDuration,
} from './reservationFormRules';

// How the dates of the form keep to what the resource allows. All of them read the building's clock.

export interface FormDatesContext {
  resource: Resource;
  /** The booking that is changed. */
  booking?: Booking | null;
  canEditDates: boolean;
  /** What was chosen before the form opened. */
  initialStartDate?: Date;
  initialEndDate?: Date;
  now: Date;
}

const getWeek = ({ openHours }: Resource) => getFirstEndOpenDays(openHours ?? []);
const toEnd = (date: Date) => createDateObject(date, true);

/** The half days of the form's day. */
export const getDayOptions = ({ startTime }: Pick<BookingFormData, 'startTime'>, { resource, now }: FormDatesContext) =>
  getHalfDayOptionsForDay(
    getHalfDayOptions(getWeek(resource).halfDaySlots, now),
    resaTimeToDate(startTime),
    resource.allowPassedHalfDayBook,
    now,
  );

/** The only interval of the date's weekday, when it can only be booked as a whole. */
export const findOnlyLockedSlot = (resource: Resource, date: Date) => {
  const [only, another] = getWeek(resource).dailyOpenHours[getWeekday(toClockMinute(date))] ?? [];
  return only?.isLocked && !another ? only : undefined;
};

export const getMinimumStart = (form: BookingFormData, context: FormDatesContext) =>
  getMinimumStartDate({
    resource: context.resource,
    halfDayOptions: getDayOptions(form, context),
    startDate: context.initialStartDate ?? resaTimeToDate(form.startTime),
    endDate: resaTimeToDate(form.endTime),
    allDay: form.isAllDay,
    now: context.now,
  });

export const getMinimumEnd = ({ startTime }: Pick<BookingFormData, 'startTime'>, resource: Resource) =>
  moveClock(resaTimeToDate(startTime), minBookDuration(resource));

/** Who moves in or out says when that begins. */
export const hasOwnEnd = ({ type }: Pick<Resource, 'type'>) => type !== 'edl';

const keepsStart = ({ startTime }: Pick<BookingFormData, 'startTime'>, { booking }: FormDatesContext) =>
  Boolean(booking && dateObjectsAreEqual(booking.startTime, startTime));

/** Whether they are those of the booking, which stay however the resource can be booked by now. */
const keepsDates = (form: BookingFormData, context: FormDatesContext) =>
  keepsStart(form, context) &&
  dateObjectsAreEqual(context.booking?.endTime, form.endTime) &&
  Boolean(context.booking?.isAllDay) === form.isAllDay;

/** The end that leaves the form's length as it is. */
const moveEnd = ({ startTime, endTime }: BookingFormData, start: Date) =>
  toEnd(moveClock(start, getMinutesBetween(resaTimeToDate(startTime), resaTimeToDate(endTime))));

/** The form with dates that fit each other, after one of them or the whole day has been chosen. */
export const settleDates = (form: BookingFormData, context: FormDatesContext): BookingFormData => {
  const { resource, canEditDates, now } = context;
  if (!canEditDates) return form;
  const start = resaTimeToDate(form.startTime);
  const isKept = keepsDates(form, context);
  if (!form.isAllDay && !isKept && findOnlyLockedSlot(resource, start)) return switchWholeDay(form, true, context);

  const minimum = getMinimumStart(form, context);
  // A booking that has begun keeps its start.
  if (!form.isAllDay && start < minimum && !keepsStart(form, context)) {
    const endTime = hasOwnEnd(resource) ? form.endTime : moveEnd(form, minimum);
    return settleDates({ ...form, startTime: createDateObject(minimum), endTime }, context);
  }
  const { weekOpenHours, halfDaySlots } = getWeek(resource);
  const getEnd = () => {
    if (isKept) return form.endTime;
    if (form.isAllDay) return toEnd(setDateHoursMins(weekOpenHours, start, true));
    if (getMinimumEnd(form, resource) < resaTimeToDate(form.endTime)) return form.endTime;
    return toEnd(moveClock(getNextQuarterDate(start), minBookDuration(resource)));
  };
  const settled = { ...form, endTime: getEnd() };
  return { ...settled, isHalfDay: Boolean(getSelectedHalfDayOption(settled, getHalfDayOptions(halfDaySlots, now))) };
};

const getInitialForm = ({ resource, booking, initialStartDate, initialEndDate, now }: FormDatesContext) =>
  generateInitialForm({ reservation: booking, resource, startDate: initialStartDate, endDate: initialEndDate, now });

/** The times before any choice, on the chosen day; where they can't be had there, the first ones that can. */
const findFirstTimes = (form: BookingFormData, context: FormDatesContext) => {
  const { resource, now } = context;
  const initial = getInitialForm(context);
  const startTime = { ...form.startTime, time: initial.startTime.time };
  const start = resaTimeToDate(startTime);
  const endTime = moveEnd(initial, start);
  const openHours = resource.openHours ?? [];
  const isOpen = isOpenFrom(openHours, start) && isOpenUntil(openHours, resaTimeToDate(endTime));
  if (isOpen && (start >= now || keepsStart({ startTime }, context))) return { startTime, endTime };
  const opening = setDateHoursMins(getWeek(resource).weekOpenHours, start);
  const first = opening < now ? getNextQuarterDate(dropSeconds(now)) : opening;
  return { startTime: createDateObject(first), endTime: toEnd(moveClock(first, minBookDuration(resource))) };
};

/** A whole day runs from the opening to the closing; without it, the first times come back on the chosen day. */
export const switchWholeDay = (form: BookingFormData, isAllDay: boolean, context: FormDatesContext) => {
  if (!isAllDay) return settleDates({ ...form, isAllDay, ...findFirstTimes(form, context) }, context);
  const opening = setDateHoursMins(getWeek(context.resource).weekOpenHours, resaTimeToDate(form.startTime));
  return settleDates({ ...form, isAllDay, startTime: createDateObject(opening) }, context);
};

/** Another start was chosen. A booking within one day keeps its length on another, and so does one without an own end. */
export const changeStart = (
  form: BookingFormData,
  date: Date,
  canBeAllDay: boolean,
  context: FormDatesContext,
): BookingFormData => {
  const isAllDay = form.isAllDay && canBeAllDay && canSelectAllDay(context.resource, date, context.now);
  const chosen = isAllDay ? setDateHoursMins(getWeek(context.resource).weekOpenHours, date) : date;
  const startTime = createDateObject(chosen);
  if (dateObjectsAreEqual(startTime, form.startTime)) return form;
  const { recurringEnd } = form;
  // A series that would be over before it begins needs another end.
  const isOver = !context.booking && recurringEnd && resaTimeToDate({ ...recurringEnd, time: startTime.time }) < chosen;
  const changed = { ...form, startTime, recurringEnd: isOver ? undefined : recurringEnd };
  if (isAllDay !== form.isAllDay) return switchWholeDay(changed, false, context);
  const isMovedToDay = isSameDay(form.startTime, form.endTime) && !isSameDay(startTime, form.startTime);
  const endTime = isMovedToDay || !hasOwnEnd(context.resource) ? moveEnd(form, chosen) : form.endTime;
  return settleDates({ ...changed, endTime }, context);
};

export const changeEnd = (form: BookingFormData, date: Date, context: FormDatesContext): BookingFormData => {
  const endTime = toEnd(date);
  return dateObjectsAreEqual(endTime, form.endTime) ? form : settleDates({ ...form, endTime }, context);
};

/** Half a day, or without one the first times. */
export const chooseHalfDay = (form: BookingFormData, optionId: string, context: FormDatesContext): BookingFormData => {
  const option = getDayOptions(form, context).find(({ _id }) => _id === optionId);
  if (!option) return switchWholeDay(form, false, context);
  const times = { startTime: createDateObject(option.start), endTime: toEnd(option.end) };
  return settleDates({ ...form, ...times, isHalfDay: true, isAllDay: false }, context);
};

interface DateErrors {
  start?: string;
  end?: string;
}

/** What is wrong with the form's dates. Those that a booking has already aren't judged again. */
export const findDateErrors = (form: BookingFormData, context: FormDatesContext): DateErrors => {
  const { resource, booking, now } = context;
  const isKept = keepsStart(form, context);
  if (isKept && booking && dateObjectsAreEqual(booking.endTime, form.endTime)) return {};
  const [start, end] = [resaTimeToDate(form.startTime), resaTimeToDate(form.endTime)];
  // A start that is kept needs no notice any more, and a preset interval can still be had when it has begun.
  const isExempt = isKept || isSelectedSlotLocked(resource, start, end);
  if (isExempt && end <= now) return { end: t('RESERVATION__PAST_DATE') };
  const notice = Math.max(resource.preparationTime ?? 0, (resource.blockedHoursFromNow ?? 0) * 60);
  const latest = isKept ? moveClock(start, -notice) : start;
  const { start: startError, end: endError } = validateBookDates({
    resource,
    availabilityStartTime: start,
    // A whole day that ends at midnight closes with that day, not with the next.
    availabilityEndTime: convertDateObject(form.endTime),
    wholeDay: form.isAllDay,
    isHalfDay: form.isHalfDay,
    excludeReservations: booking ? [booking._id] : [],
    resaForm: true,
    form,
    now: isExempt && latest < now ? latest : now,
  });
  return { start: startError, end: endError };
};

/** Whether the fields may say that their date has passed. */
export const getPastChecks = (form: BookingFormData, context: FormDatesContext) => {
  const { resource, booking, now } = context;
  const [start, end] = [resaTimeToDate(form.startTime), resaTimeToDate(form.endTime)];
  const mayHavePassed =
    (resource.allowPassedWholeDayBook && form.isAllDay) || isSelectedSlotLocked(resource, start, end) || form.isHalfDay;
  const hasStarted = booking && resaTimeToDate(booking.startTime) < now;
  return {
    start: !mayHavePassed && !keepsStart(form, context),
    end: !mayHavePassed && !hasStarted && end < getMinimumEnd(form, resource),
  };
};
