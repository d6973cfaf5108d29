import { fromCondoClock, getCondoNow, translateFloor } from '~/core/buildings';
import { getDateObject, toISOShortDate } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { getHourReservation } from '~/screens/Attendance';
import type { Booking, ResourceFilterCriteria } from '~/screens/Booking';
import type { Selector } from '~/server/meteor/types';

/** What My Day shows bookings of, in this order where several are looked through. */
export const bookedTypes = ['workstation', 'equipment', 'meeting'] as const;
export type BookedType = (typeof bookedTypes)[number];

export const getCriteria = (type: BookedType) =>
  ({ criteriaType: 'resource', types: [type] }) satisfies ResourceFilterCriteria;

/** How the server is asked for the bookings of a day. Only the building's own today is its `today`: `now` reads its clock. */
export const getAskedDay = (date: Date, now: Date) => {
  const { dateString, day, month, year } = getDateObject(date);
  const today = toISOShortDate(now);
  if (dateString === today) return { today: true };
  return { pastBooking: dateString < today, dateObject: { day, month: month - 1, year } };
};

/**
 * Finds the bookings of a day that concern the user: those that begin on it, and those that still run when it begins on
 * the building's clock. Other screens bring other people's bookings into the collection.
 */
export const getQueryDay = (type: BookedType, condoId: string, date: Date, userId: string): Selector => {
  const { day, month, year } = getDateObject(date);
  const midnight = fromCondoClock(date, condoId).getTime();
  return {
    condoId,
    '__resource.type': type,
    $and: [
      {
        $or: [
          { 'startTime.day': day, 'startTime.month': month, 'startTime.year': year },
          { startUTC: { $lte: midnight }, endUTC: { $gt: midnight } },
        ],
      },
      { $or: [{ bookedBy: userId }, { bookedFor: userId }, { participants: userId }] },
    ],
  };
};

/** Without those that were called off, the earliest first. */
export const listBookings = (found: readonly Booking[]) =>
  found
    .filter(({ status }) => status !== 'cancelled' && status !== 'rejected')
    .sort((one, other) => one.startUTC - other.startUTC);

/** A booking as a row of a card. */
export const prepareBookingsForMyDAy = (booking: Booking) => ({
  _id: booking._id,
  title: booking.title || (booking.__resource?.name ?? ''),
  hour: getHourReservation(booking),
  location: translateFloor(booking.__resource?.floor),
});

/** Lists all bookings of one type on a day. */
export const seeMoreDetailsResa = (type: BookedType, date: Date) =>
  pushScreen({
    screen: 'reservations.reservationsList',
    passProps: {
      isMyDayResa: true,
      filtereOptions: {
        ...getCriteria(type),
        myBooking: true,
        allBookings: true,
        dateObject: getDateObject(date),
        pastBooking: toISOShortDate(date) < toISOShortDate(getCondoNow()),
      },
    },
  });
