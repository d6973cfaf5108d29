import { fromCondoClock, toCondoClock } from '~/core/buildings';
import { createDateObject, resaTimeToDate } from '~/core/dates';
import type { Booking } from '../bookingTypes';

type Times = 'startTime' | 'endTime' | 'startUTC';

/** A booking as the servers send it: of its times, which they tell in two ways, some may be missing. */
export type SentBooking = Omit<Booking, Times> & { [Name in Times]?: Booking[Name] | null };

/** The booking with all of its times, one told by the other; without an end it ends as it begins, and the other way round. */
export const completeTimes = (booking: SentBooking): Booking => {
  const { condoId, startTime, endTime, startUTC, endUTC } = booking;
  if (startTime && endTime && startUTC) return booking as Booking;
  const read = (instant: number, isEnd = false) => createDateObject(toCondoClock(instant, condoId), isEnd);
  const end = endTime ?? (endUTC ? read(endUTC, true) : undefined);
  const start = startTime ?? (startUTC ? read(startUTC) : end) ?? read(Number.NaN);
  return {
    ...booking,
    startTime: start,
    endTime: end ?? start,
    startUTC: startUTC ?? fromCondoClock(resaTimeToDate(start), condoId).getTime(),
  };
};
