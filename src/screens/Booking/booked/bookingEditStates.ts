/*
 * Prepares the starting values of a booking form, either from a saved booking or from the criteria
 * of a search. A saved booking is copied field by field, and its promo code may first be checked
 * with the server. A search yields only the values it can settle: times are rounded, a duration
 * sets the end, and a whole day replaces both by the opening hours.
 */
import { getCondoNow } from '~/core/buildings';
import { getNextQuarterDate, moveClock, resaTimeToDate, setDateHoursMins, toISOShortDate } from '~/core/dates';
import { validatePromoCode } from '~/server/companyService';
import { getFirstEndOpenDays } from '../availability/openHours';
import type { Booking } from '../bookingTypes';
import type { AppliedPromoCode, CreditBalances } from '../prices/priceTypes';
import type { ResourceFilterCriteria } from '../resourceCriteria';
import type { Resource } from '../resourceTypes';

/** A code that was spent stays; another one is checked again, and is none when it no longer applies. */
const getPromoCode = async (booking: Booking): Promise<AppliedPromoCode | null> => {
  const { reductions, paid, promoCode: code, condoId, resourceId } = booking;
  // Both marks are needed: a code consumed by a booking that is not yet paid goes through the
  // check again.
  if (reductions?.hasBeenConsumed && paid) return reductions.promoCode ?? null;
  const check = code ? await validatePromoCode(condoId, resourceId, code) : null;
  // `code` comes last so that the code as booked wins over one in the server's answer.
  return code && check?.valid ? { ...check, code } : null;
};

/** A booking as a form holds it. */
export const getReservationEditStates = async (reductions: CreditBalances, booking?: Booking | null) => {
  if (!booking) return { reductions };
  const [startDate, endDate] = [resaTimeToDate(booking.startTime), resaTimeToDate(booking.endTime)];
  const isHalfDay = Boolean(booking.isHalfDay);
  // The end of a recurrence has no time of its own and is given midnight. A quantity that is
  // missing or 0 becomes the text "1".
  return {
    startDate,
    endDate,
    allDay: booking.isAllDay,
    isRecurring: Boolean(booking.recurringFrequency),
    frequency: booking.recurringFrequency,
    recurringEnd: booking.recurringEnd ? resaTimeToDate({ ...booking.recurringEnd, time: '00:00' }) : undefined,
    title: booking.title,
    bookFor: booking.bookedFor,
    participantNumber: booking.participantsCount,
    participants: booking.participants,
    externalParticipants: booking.externalParticipants,
    extraServices: booking.extraServices,
    note: booking.message,
    paymentMethod: {
      credit: Boolean(booking.payWithCredits),
      tab: Boolean(booking.payWithCompanyTab),
      persoCredits: Boolean(booking.payWithPersoCredits),
    },
    forceReductionsDisable: Boolean(booking.reductions?.hasBeenConsumed),
    isPaid: booking.paid,
    isHalfDay,
    halfDaySelected: isHalfDay ? { start: startDate, end: endDate } : null,
    reductions,
    promoCode: await getPromoCode(booking),
    quantity: String(booking.quantity || 1),
  };
};

interface FilterState {
  startDate?: Date;
  endDate?: Date;
  participantNumber?: number;
}

const getWholeDay = (start: Date, resource: Resource, now: Date): FilterState => {
  const { weekOpenHours } = getFirstEndOpenDays(resource.openHours ?? []);
  const opening = setDateHoursMins(weekOpenHours, start);
  // The day has to be today as well: a search for next Monday at 10:00 is also later than an 8:00
  // opening, yet gets the whole day from 8:00.
  const hasBegun = start > opening && toISOShortDate(start) === toISOShortDate(now);
  return {
    startDate: hasBegun && !resource.allowPassedWholeDayBook ? getNextQuarterDate(start) : opening,
    endDate: setDateHoursMins(weekOpenHours, start, true),
  };
};

/** What a search already says of a booking. All dates read the building's clock. */
export const getReservationFiltersStates = (
  criteria?: ResourceFilterCriteria | null,
  resource?: Resource | null,
  now = getCondoNow(resource?.condoId),
): FilterState => {
  if (!criteria) return {};
  const { criteriaType, startDate, endDate, types, duration, participants, wholeDay } = criteria;
  // A desk is taken at once, whatever the minute.
  const round = (date: Date) => (types?.includes('workstation') ? date : getNextQuarterDate(date));
  // Two minutes of lead: 10:07 becomes 10:09 before any rounding, and 10:14 becomes 10:16, so a
  // room is then offered from 10:30.
  const start = criteriaType === 'now' ? moveClock(now, 2) : startDate;
  const state: FilterState = {
    ...(start && { startDate: round(start) }),
    ...(endDate && { endDate: round(endDate) }),
    ...(participants && { participantNumber: participants }),
  };
  // Counted from the rounded start, and it replaces an end that was given: 12:05 with 90 minutes
  // ends at 13:45. Zero or a negative duration leaves that end.
  if (state.startDate && duration && duration > 0) state.endDate = moveClock(state.startDate, duration);
  // Spread last, so the opening hours win over both the rounded times and the duration. It takes
  // the start before rounding, and needs a resource to know the hours.
  return start && wholeDay && resource ? { ...state, ...getWholeDay(start, resource, now) } : state;
};
