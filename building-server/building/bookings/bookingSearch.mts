/*
 * Narrows and orders bookings that the caller has already picked out; it doesn't check who may see
 * them. placeSearch turns the date fields into one test and a direction, statusesOf gives the
 * names that a status filter can match, and a booking must pass every filter. Some of these depend
 * on the present time, so the same search can give another result later.
 */
import type { Building } from '../building.mts';
import { nowIn } from '../condos.mts';
import { nameOf, toPlain, users } from '../people.mts';
import { type Booking, isOn } from './bookings.mts';
import { resources } from './resources.mts';

/** What a list of bookings is narrowed to; what is missing, null or empty narrows nothing. */
export interface BookingSearch {
  dateFilter?: 'future' | 'past' | 'today' | 'all';
  /** Only today's, whatever the filter. */
  today?: boolean;
  /** Only those of this day; its month counts from 0. */
  dateObject?: { year?: number; month?: number; day?: number } | null;
  searchText?: string | null;
  statuses?: string[] | null;
  companyIds?: string[] | null;
  userIds?: string[] | null;
  types?: string[] | null;
  resourceId?: string | null;
}

const dayLength = 86_400_000;

/** The names under which a booking can be looked for. */
const statusesOf = (building: Building, booking: Booking) => {
  const { status, occupation, paid, isFree, payOutsidePlatform, needValidation, startUTC, resourceId } = booking;
  // Both spellings match, so a filter may use either.
  if (status === 'cancelled')
    return ['cancelled', 'canceled', ...(occupation?.canceledAt ? ['canceled_check_in'] : [])];
  if (status === 'pending') {
    const awaitsPayment = !paid && !isFree && !payOutsidePlatform;
    // An unpaid booking that also needs validation is found under both names. If it needs no
    // validation, it is just pending_payment; once payment is settled, it is pending, so the list
    // is never empty.
    return [...(awaitsPayment ? ['pending_payment'] : []), ...(needValidation || !awaitsPayment ? ['pending'] : [])];
  }
  if (status !== 'validated') return [status];
  if (occupation?.confirmed) return ['validated', 'checked_in'];
  // Missed means begun without a confirmed check-in, which counts only where the resource allows
  // checking in by QR code.
  const isMissed = startUTC < Date.now() && building.get(resources, resourceId)?.allowQrCodeCheckIn;
  return ['validated', ...(isMissed ? ['not_checked_in'] : [])];
};

/** When it must take place, and whether the list begins with the latest. */
const placeSearch = (building: Building, { dateFilter, today, dateObject }: BookingSearch) => {
  // A given day goes before today and dateFilter. The month is passed on as it is: year 2026,
  // month 5, day 1 is 1 June.
  if (dateObject?.day) {
    const { year = 0, month = 0, day } = dateObject;
    return { isThen: (booking: Booking) => isOn(booking, Date.UTC(year, month, day)), isBackwards: false };
  }
  if (today || dateFilter === 'today') {
    const isToday = (booking: Booking) => {
      // Asked for each booking, since the clock depends on its condo.
      const now = nowIn(building, booking.condoId);
      // Taking off the remainder of the day leaves the midnight at which today began.
      return isOn(booking, now - (now % dayLength));
    };
    return { isThen: isToday, isBackwards: false };
  }
  // A booking that is under way still counts as future, because its end decides.
  if (dateFilter === 'future') return { isThen: ({ endUTC }: Booking) => endUTC > Date.now(), isBackwards: false };
  if (dateFilter === 'past') return { isThen: ({ endUTC }: Booking) => endUTC <= Date.now(), isBackwards: true };
  return { isThen: () => true, isBackwards: true };
};

/**
 * A missing value can't match: with companyIds given, a booking for somebody without a company in
 * that condo is left out.
 */
const includesSome = (wanted: string[] | null | undefined, values: (string | undefined)[]) =>
  !wanted?.length || values.some((value) => value && wanted.includes(value));

/** In the order in which they take place, or the latest first where a list looks back. */
export const searchBookings = (building: Building, found: Booking[], search: BookingSearch) => {
  const { searchText, statuses, companyIds, userIds, types, resourceId } = search;
  const { isThen, isBackwards } = placeSearch(building, search);
  // The same toPlain is applied to the names below, so both sides are compared in the same form.
  const text = toPlain(searchText ?? '').trim();
  const findName = (id: string) => {
    const person = building.get(users, id);
    return person && nameOf(person);
  };
  const isFound = (booking: Booking) => {
    const { title, bookedBy, bookedFor, condoId } = booking;
    const resource = building.get(resources, booking.resourceId);
    const companyId = building.get(users, bookedFor)?.companyByCondo?.[condoId];
    return (
      isThen(booking) &&
      (!resourceId || resourceId === booking.resourceId) &&
      includesSome(types, [resource?.type]) &&
      includesSome(userIds, [bookedBy, bookedFor]) &&
      includesSome(companyIds, [companyId]) &&
      includesSome(statuses, statusesOf(building, booking)) &&
      (!text || toPlain([title, resource?.name, findName(bookedBy), findName(bookedFor)].join('\n')).includes(text))
    );
  };
  const order = isBackwards ? -1 : 1;
  // filter makes a new array, so the sorting doesn't reorder the caller's list.
  return found.filter(isFound).sort((one, other) => (one.startUTC - other.startUTC) * order);
};
