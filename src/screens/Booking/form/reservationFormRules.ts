/*
 * Holds the rules of the booking form apart from its screens: the values it opens with, the half
 * days and earliest start it offers, whether it can be sent, how many units are left, and what a
 * refusal says. `generateInitialForm` turns a booking or an earlier choice into form data, which
 * the other functions read without changing it. Half days take two steps: `getHalfDayOptions` lays
 * them out over a week, then `getHalfDayOptionsForDay` moves those of one weekday onto a date, and
 * the selection and the earliest start work on that result. No state is kept here, and where `now`
 * is left out the building's clock is read.
 */
import { Alerts } from '~/components/alerts';
import { getCondoNow } from '~/core/buildings';
import {
  type BookingDateObject,
  convertDateObject,
  createDateObject,
  dropSeconds,
  getDayOfWeek,
  getNextQuarterDate,
  moveClock,
  resaTimeToDate,
  setDateHoursMins,
} from '~/core/dates';
import { isValidEmail } from '~/core/texts';
import { getFailureKind, mayBeDone } from '~/server/failures';
import { t } from '~/translations';
import {
  fromClockMinute,
  getFirstEndOpenDays,
  isSelectedSlotLocked,
  startOfWeek,
  toClockMinute,
} from '../availability/openHours';
import { setHalfDayDateHour } from '../availability/rangeRules';
import { getEarlyBookText, getHourText, getRefusalText } from '../availability/refusalTexts';
import { checkQuantitySlots, convertSlotTakenToMoment, getOverlap } from '../availability/reservationSlotEngine';
import { getFirstTodaySlot } from '../availability/slotRules';
import type {
  Booking,
  BookingFormData,
  BookingFormPermissions,
  ExternalParticipant,
  HalfDayOption,
  HalfDaySlot,
} from '../bookingTypes';
import type { ReservationPriceData } from '../prices/priceTypes';
import type {
  CalendarTakenSlots,
  OpenHoursEntry,
  Resource,
  ResourceDetails,
  ResourceExtraServicesData,
} from '../resourceTypes';

// All dates read the building's clock.

export const DEFAULT_RESOURCE_EXTRA_SERVICES: ResourceExtraServicesData = {
  hasFreeServices: false,
  hasPaidServices: false,
  extraServices: { catering: [], equipment: [], other: [] },
};

/** In minutes. The store's resources don't say what their slots count, so these don't lengthen it. */
export const minBookDuration = (
  resource?: Pick<ResourceDetails, 'timeSlotDuration' | 'timeSlotScale' | 'durationMin' | 'edlDuration'> | null,
) => {
  const { timeSlotDuration, timeSlotScale, durationMin, edlDuration } = resource ?? {};
  // A slot of 2 with the scale 'hours' makes 120 minutes. If either part is missing the slot
  // counts as 0, and the other lengths decide.
  const slot = timeSlotDuration && timeSlotScale ? timeSlotDuration * (timeSlotScale === 'minutes' ? 1 : 60) : 0;
  // The longest demand wins, and 15 minutes is the floor even without a resource.
  return Math.max(15, slot, durationMin ?? 0, edlDuration ?? 0);
};

interface FormOrigin {
  /** The booking that is changed. */
  reservation?: Booking | null;
  resource?: Resource | null;
  permissions?: Pick<BookingFormPermissions, 'canEditDates' | 'canSelectAllDay'>;
  /** What was chosen before the form opened. */
  startDate?: Date;
  endDate?: Date;
  /**
   * Only whether it is set matters: it keeps the form from opening for the whole day, and doesn't
   * move the end.
   */
  duration?: unknown;
  wholeDay?: boolean;
  halfDaySlot?: HalfDaySlot | null;
  now?: Date;
}

const startsAllDay = ({ reservation, resource, permissions, duration, wholeDay }: FormOrigin) => {
  // Checked by type, because a stored `false` must win as well: a changed booking keeps its hours
  // even at a desk that would otherwise open for the whole day.
  if (typeof reservation?.isAllDay === 'boolean') return reservation.isAllDay;
  const mayBe = permissions?.canEditDates && permissions.canSelectAllDay && resource?.allowWholeDayBook;
  return Boolean(mayBe && !duration && (wholeDay || resource.type === 'workstation'));
};

/**
 * The times of a booking come first, then the dates chosen earlier, then the next quarter. A half
 * day that fits replaces them, and failing that a whole day stretches them to the opening hours.
 */
const getFirstDates = (origin: FormOrigin, isAllDay: boolean) => {
  const { reservation, resource, startDate, endDate, halfDaySlot } = origin;
  const startTime =
    reservation?.startTime ??
    createDateObject(startDate ?? getNextQuarterDate(origin.now ?? getCondoNow(resource?.condoId)));
  const start = resaTimeToDate(startTime);
  // The second argument marks an end, so that midnight is written as 24:00 of the same day: a
  // start at 23:45 plus 15 minutes ends at 24:00, not at 00:00 of the next date.
  const endTime =
    reservation?.endTime ?? createDateObject(endDate ?? moveClock(start, minBookDuration(resource)), true);
  if (!resource) return { startTime, endTime };

  const halfDayEnd = halfDaySlot ? setHalfDayDateHour(resource.openHours, start, true, halfDaySlot) : start;
  // Compared as objects, not by their time: if `setHalfDayDateHour` hands back `start` itself, no
  // half day was placed and the other times stand.
  if (halfDaySlot && halfDayEnd !== start) {
    const halfDayStart = setHalfDayDateHour(resource.openHours, start, false, halfDaySlot);
    return { startTime: createDateObject(halfDayStart), endTime: createDateObject(halfDayEnd, true) };
  }
  if (!isAllDay) return { startTime, endTime };
  // Opening hours from 8 to 18 turn a start at 10:15 into 08:00 and the end into 18:00.
  const { weekOpenHours } = getFirstEndOpenDays(resource.openHours ?? []);
  return {
    startTime: createDateObject(setDateHoursMins(weekOpenHours, start)),
    endTime: createDateObject(setDateHoursMins(weekOpenHours, convertDateObject(endTime), true), true),
  };
};

export const generateInitialForm = (origin: FormOrigin): BookingFormData => {
  const { reservation: booking, halfDaySlot } = origin;
  const isAllDay = startsAllDay(origin);
  const { startTime, endTime } = getFirstDates(origin, isAllDay);
  // The times are copied, so that replacing a field in the form's objects leaves the booking
  // alone. A quantity of 0 becomes 1, and an empty code gives way to the one among the reductions.
  // `recurringEnd` takes its time from the end of the booking. `isDisclosed` starts as true, but a
  // stored `false` is kept.
  return {
    title: booking?.title ?? '',
    startTime: { ...startTime },
    endTime: { ...endTime },
    isAllDay,
    isHalfDay: booking?.isHalfDay ?? Boolean(halfDaySlot),
    isRecurring: booking?.isRecurring ?? false,
    recurringFrequency: booking?.recurringFrequency ?? undefined,
    recurringEnd: booking?.recurringEnd ? { ...booking.recurringEnd, time: endTime.time } : undefined,
    quantity: booking?.quantity || 1,
    participantsCount: booking?.participantsCount ?? 0,
    participants: booking?.participants ?? [],
    externalParticipants: booking?.externalParticipants ?? [],
    bookedFor: booking?.bookedFor ?? undefined,
    edlDirection: booking?.edlDirection ?? undefined,
    extraServices: booking?.extraServices ?? undefined,
    message: booking?.message ?? undefined,
    promoCode: booking?.promoCode || booking?.reductions?.promoCode?.code || '',
    payWithCompanyTab: booking?.payWithCompanyTab ?? false,
    payWithCredits: booking?.payWithCredits ?? false,
    payWithPersoCredits: booking?.payWithPersoCredits ?? false,
    isDisclosed: booking?.isDisclosed ?? true,
  };
};

/** Whoever a booking is for doesn't also take part: the choice of participants leaves them out. */
export const bookFor = ({ participants }: Pick<BookingFormData, 'participants'>, bookedFor?: string) => ({
  bookedFor,
  participants: participants.filter((id) => id !== bookedFor),
});

// Half days

/** The half days of a week, from a resource's `getFirstEndOpenDays`; `getHalfDayOptionsForDay` places them on a day. */
export const getHalfDayOptions = (
  halfDaySlots: readonly Pick<OpenHoursEntry, 'start' | 'end'>[],
  now: Date,
): HalfDayOption[] =>
  halfDaySlots.map((slot) => {
    // A slot's minutes count from the start of the week, so 480 is 8:00 on its first day and 1440
    // more is the same hour a day later.
    const week = startOfWeek(toClockMinute(now));
    const [start, end] = [fromClockMinute(week + slot.start), fromClockMinute(week + slot.end)];
    const hours = [getHourText(start), getHourText(end)];
    // The `_id` is made of the hours alone, so it tells options apart only within one weekday.
    return { _id: hours.join('-'), start, end, label: hours.join(' - ') };
  });

/** Those of the date's weekday, on that date. What has begun can't be chosen, or with `allowPassed` what is over. */
export const getHalfDayOptionsForDay = (
  options: readonly HalfDayOption[],
  date: Date,
  allowPassed: boolean | null | undefined,
  now: Date,
): HalfDayOption[] => {
  // Takes the date from `date` and the hour and minute from `time`; seconds fall away.
  const place = (time: Date) =>
    new Date(date.getFullYear(), date.getMonth(), date.getDate(), time.getHours(), time.getMinutes());
  const ofDay = options.filter(({ start }) => getDayOfWeek(start) === getDayOfWeek(date));
  return ofDay.map((option, index) => {
    // An option that ends at 24:00 has an end at hour 0, which would land on the date's first
    // minute, before its start. Adding 1439 minutes to such an end makes it 23:59 of the same
    // date.
    const start = place(option.start);
    // The end of the day still lies in it.
    const end = moveClock(place(option.end), option.end.getHours() || option.end.getMinutes() ? 0 : 24 * 60 - 1);
    // Only a day with exactly two half days gets these names, and the first option is taken for
    // the morning, so the options must come in order of time. Otherwise the hours remain as the
    // label.
    const name = ofDay.length === 2 ? t(index === 0 ? 'MORNING' : 'AFTERNOON') : undefined;
    // `isDisabled` compares times on today's date only. At 9:00 a half day from 8:00 to 12:00 is
    // closed, or still open with `allowPassed`. These fields must follow the spread, as they
    // replace the times of the week's layout.
    return {
      ...option,
      start,
      end,
      isDisabled: start.toDateString() === now.toDateString() && now > (allowPassed ? end : start),
      ...(name && { label: name, selectedLabel: name }),
    };
  });
};

/** The end of a day is written in two ways. */
const isSameTime = (one: BookingDateObject, other: BookingDateObject) =>
  one.time?.replace('24:00', '23:59') === other.time?.replace('24:00', '23:59');

/** The half day that the form's times are. */
export const getSelectedHalfDayOption = (
  { startTime, endTime }: Pick<BookingFormData, 'startTime' | 'endTime'>,
  options: readonly HalfDayOption[] = [],
) =>
  options.find(
    ({ start, end }) =>
      isSameTime(createDateObject(start), startTime) && isSameTime(createDateObject(end, true), endTime),
  );

interface StartQuestion {
  resource: Resource;
  /** Those of the start's day, as `getHalfDayOptionsForDay` gives them. */
  halfDayOptions: readonly HalfDayOption[];
  startDate?: Date;
  endDate?: Date;
  /**
   * Matters where the resource has `allowPassedWholeDayBook`: a whole day may then begin before
   * now.
   */
  allDay: boolean;
  now?: Date;
}

/** The earliest start that can be chosen. */
export const getMinimumStartDate = ({
  resource,
  halfDayOptions,
  startDate,
  endDate,
  allDay,
  ...time
}: StartQuestion) => {
  const now = time.now ?? getCondoNow(resource.condoId);
  const getMinimum = () => {
    // Without both dates there is no stretch to judge, so the next quarter is offered: 10:15 at
    // 10:07.
    if (!startDate || !endDate) return getNextQuarterDate(now);
    // The end is excluded: at 12:00 a morning that ends then is over. Where two options touch or
    // overlap, the later one counts.
    const present = halfDayOptions.findLast(
      ({ start, end }) => toClockMinute(start) <= toClockMinute(now) && toClockMinute(now) < toClockMinute(end),
    );
    // Gives a time that has already passed, 8:00 at 10:07, so that the half day under way can be
    // booked from its beginning.
    if (present && resource.allowPassedHalfDayBook) return present.start;
    // A start that is still to come leads to the first slot of today, unless a whole day may be
    // booked after it has begun. A locked selection leads there too.
    const mayBeToday = startDate >= now && !(resource.allowPassedWholeDayBook && allDay);
    const isFirstSlot = mayBeToday || isSelectedSlotLocked(resource, startDate, endDate);
    // If today has no slot left to give, the present minute is the limit.
    return isFirstSlot ? (getFirstTodaySlot(resource, now) ?? now) : getNextQuarterDate(now);
  };
  // Applied to every outcome, since `now` can carry seconds that would put the limit just after a
  // start in the same minute.
  return dropSeconds(getMinimum());
};

// What keeps the form from being sent

/** Either everything is known of a guest, or only the last name. */
const isComplete = ({ email, firstname, lastname }: ExternalParticipant) =>
  Boolean(lastname && (email ? firstname && isValidEmail(email) : !firstname));

interface FormQuestion {
  form: BookingFormData;
  resource: Pick<Resource, 'type' | 'acceptOutsidePayment'>;
  priceDatas?: ReservationPriceData;
  canUseCard: boolean;
  /** For all participants, where the resource lies behind doors. */
  hasEnoughBadges: boolean;
}

export const validateForm = ({ form, resource, priceDatas, canUseCard, hasEnoughBadges }: FormQuestion) => {
  // A price of 0 needs no means of payment. A price that hasn't arrived passes here as well, but
  // the demand for a summary below still holds the form back.
  const canBePaid = !priceDatas?.total || canUseCard || resource.acceptOutsidePayment;
  return Boolean(
    priceDatas?.summary &&
      hasEnoughBadges &&
      canBePaid &&
      !Number.isNaN(form.participantsCount) &&
      (resource.type !== 'edl' || form.edlDirection) &&
      (!form.isRecurring || form.recurringFrequency) &&
      form.externalParticipants.every(isComplete),
  );
};

// Units of a resource

type FormTimes = Pick<BookingFormData, 'startTime' | 'endTime'>;
type Units = Pick<Resource, '_id' | 'quantity'>;

/** The first bookings that hold units of the resource in the form's time. */
export const getRessourceTakenSlots = (
  slotsTaken: CalendarTakenSlots,
  { _id, quantity }: Units,
  { startTime, endTime }: FormTimes,
  excludedBookingId?: string,
) => {
  const start = resaTimeToDate(startTime);
  // Builds the number by which days are listed, with months counted from 1: 1 June 2026 is
  // 20260601. It must match `entry.date` exactly.
  const date = startTime.year * 10000 + startTime.month * 100 + startTime.day;
  const day = slotsTaken.find((entry) => entry.resourceId === _id && entry.date === date);
  const slots = day?.slotsTaken?.filter(({ reservationId }) => reservationId !== excludedBookingId);
  // `find` stops at the first group of bookings that overlaps this period, and gives undefined
  // when the whole period is free.
  const period = { startMoment: start, endMoment: resaTimeToDate(endTime) };
  return checkQuantitySlots(convertSlotTakenToMoment(slots, start), quantity, true).find((group) =>
    getOverlap(group, period),
  );
};

/** The bookings by which somebody has the resource in the form's time. */
export const listBookingsOf = (
  userId: string | undefined,
  { takenSlots }: Pick<Resource, 'takenSlots'>,
  { startTime, endTime }: FormTimes,
) => {
  const [start, end] = [resaTimeToDate(startTime), resaTimeToDate(endTime)];
  // Both comparisons are strict, so a booking that ends just when the form's time starts isn't
  // listed. Slots without a `reservationId` fall out at the end.
  return (takenSlots ?? [])
    .flatMap((day) => day.takenSlots)
    .filter((slot) => slot.userId === userId && slot.start < end && slot.end > start)
    .flatMap(({ reservationId }) => reservationId ?? []);
};

/** How many units can be booked. The number of a booking that is changed stays free to it. */
export const getResourceQuantityOptions = (
  slotsTaken: CalendarTakenSlots,
  resource: Units,
  form: FormTimes,
  booking?: Booking | null,
) => {
  const taken = booking ? 0 : (getRessourceTakenSlots(slotsTaken, resource, form)?.quantity ?? 0);
  // Five units with two taken give the options "1", "2" and "3". A resource without a quantity, or
  // with more taken than it has, gives an empty list.
  return Array.from({ length: Math.max(0, (resource.quantity ?? 0) - taken) }, (_, index) => {
    const text = String(index + 1);
    return { _id: text, name: text, label: text };
  });
};

/**
 * Two missing dates are equal. Times are compared as text, so 24:00 and 23:59 differ here, unlike
 * in `isSameTime`.
 */
export const dateObjectsAreEqual = (one?: BookingDateObject, other?: BookingDateObject) =>
  one?.day === other?.day && one?.month === other?.month && one?.year === other?.year && one?.time === other?.time;

// Refusals

const readEarlyBooking = (details: unknown) => {
  // Covers details that are missing, aren't JSON or hold `null`: the user then gets an alert
  // without this text, rather than an error thrown while another one is being told.
  try {
    const { value, scale } = JSON.parse(String(details));
    return getEarlyBookText(value, scale);
  } catch (error) {
    console.warn('A refusal could not be read', error);
    return '';
  }
};

interface Refusal {
  error?: unknown;
  details?: unknown;
}

/** Why a booking wasn't made, in the user's language where the server gives one of our keys. */
const getBookingRefusal = (failure: unknown, durationMax?: number | null) => {
  // `Object` turns undefined and null into an empty object, which can be taken apart without
  // throwing; such a failure ends at `getRefusalText`.
  const { error, details }: Refusal = Object(failure);
  if (error === 412) return t('RESA_ERROR_CONTENT');
  if (error === 'RESA__MAX_DURATION_REACHED') {
    // The sentence needs the number, so without a limit at hand the text stays empty.
    return durationMax ? t('RESA_MAXIMUM_DURATION_REACHED', { durationMax }) : '';
  }
  if (error === 'RESA__EARLY_BOOK_ERROR') return readEarlyBooking(details);
  return getRefusalText(failure);
};

export const errorHandler = (failure: unknown, resource?: Pick<Resource, 'durationMax'> | null) => {
  // A connection lost after sending leaves open whether the booking exists. Calling that a refusal
  // could lead the user to book twice, so they are told that it may have been made.
  const isDoubt = failure instanceof Error && getFailureKind(failure) === 'lost' && mayBeDone(failure);
  // `SENT_BEFORE` is told through the refusal texts instead, which have their own sentence for it.
  if (isDoubt && failure.message !== 'SENT_BEFORE') Alerts.alert(t('ERROR_OCCURED'), t('RESERVATION__MAYBE_BOOKED'));
  else Alerts.alert(t('RESA_ERROR_TITLE'), getBookingRefusal(failure, resource?.durationMax));
};
