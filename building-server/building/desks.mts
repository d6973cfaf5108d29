/*
 * Finds the desk that somebody has booked for a day and tells whether a building has one left.
 * Both look only at resources of type "workstation". The first reads bookings; the second tries
 * each desk against the booking checks, without making a booking, and stops at the first that
 * passes.
 */
import { type Booking, bookings, isOpen, toReading } from './bookings.mts';
import { checkTimes } from './bookingTimes.mts';
import type { Building } from './building.mts';
import { Refusal } from './refusal.mts';
import { type Resource, resources } from './resources.mts';
import type { Asker } from './rights.mts';

const minute = 60_000;
const dayLength = 1440 * minute;

const isDesk = (resource: Resource | undefined) => resource?.type === 'workstation';

const isOn = ({ startTime, endTime }: Booking, day: string) => {
  const start = Date.parse(day);
  // Both comparisons are strict, so a booking that ends at midnight isn't on the day that begins
  // then.
  return toReading(startTime) < start + dayLength && toReading(endTime) > start;
};

/** The desk that somebody has in a building on a day, by its booking. */
export const findDesk = (building: Building, userId: string, condoId: string, day: string) => {
  const booking = building
    .list(bookings)
    .filter((one) => one.bookedFor === userId && one.condoId === condoId && isOpen(one) && isOn(one, day))
    .sort((one, other) => one.startUTC - other.startUTC)
    .find(({ resourceId }) => isDesk(building.get(resources, resourceId)));
  const desk = building.get(resources, booking?.resourceId);
  return booking && desk && { booking, desk };
};

const isFree = ({ building, user }: Asker, desk: Resource, day: string) => {
  // Opening hours count minutes from Monday's midnight, while getUTCDay starts at Sunday. On a
  // Wednesday weekday is 2, so a start of 3420 gives 3420 - 2880 = 540 minutes, which is 09:00.
  const weekday = (new Date(day).getUTCDay() + 6) % 7;
  const hours = desk.openHours.find(({ start }) => Math.floor(start / 1440) === weekday);
  if (!hours) return false;
  const toMoment = (time: number) => Date.parse(day) + (time - weekday * 1440) * minute;
  const range = { start: toMoment(hours.start), end: toMoment(hours.end) };
  try {
    checkTimes(building, desk, {
      ...range,
      isAllDay: true,
      isHalfDay: false,
      quantity: 1,
      userId: user._id,
      replaced: [],
    });
    return true;
  } catch (error) {
    // Only a refusal means taken; other errors must surface.
    if (error instanceof Refusal) return false;
    throw error;
  }
};

/** Whether a desk of the building can still be booked for the whole day. */
export const hasFreeDesk = (asker: Asker, condoId: string, day: string) =>
  asker.building.list(resources).some((one) => one.condoId === condoId && isDesk(one) && isFree(asker, one, day));
