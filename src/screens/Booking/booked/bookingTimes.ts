import { fromCondoClock, toCondoClock } from '~/core/buildings';
import { type BookingDateObject, createDateObject, resaTimeToDate } from '~/core/dates';
import type { Booking } from '../bookingTypes';

/** A booking as the servers send it: of its times, which they tell in two ways, some may be missing. */
export type SentBooking = Omit<Booking, Times> & { [Name in Times]?: Booking[Name] | null };
type Times = 'startTime' | 'endTime' | 'startUTC' | 'endUTC';

/** The booking with all of its times, one told by the other; without an end it ends as it begins. */
export const completeTimes = (booking: SentBooking): Booking => {
  const { condoId, startTime, endTime, startUTC, endUTC } = booking;
  if (startTime && endTime && startUTC && endUTC) return booking as Booking;
  const read = (instant?: number | null, isEnd = false) =>
    instant ? createDateObject(toCondoClock(instant, condoId), isEnd) : undefined;
  const toInstant = (time: BookingDateObject) => fromCondoClock(resaTimeToDate(time), condoId).getTime();
  const end = endTime ?? read(endUTC, true);
  const start = startTime ?? read(startUTC) ?? end ?? createDateObject(new Date(Number.NaN));
  const last = end ?? start;
  return {
    ...booking,
    startTime: start,
    endTime: last,
    startUTC: startUTC ?? toInstant(start),
    endUTC: endUTC ?? toInstant(last),
  };
};
