import type { Building } from '../building.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { bookings, isOn, isOpen } from './bookings.mts';
import { checkTimes, hoursOn } from './bookingTimes.mts';
import { type Resource, resources } from './resources.mts';

const isDesk = (resource: Resource | undefined) => resource?.type === 'workstation';

/** The desk that somebody has in a building on a day, by its booking. */
export const findDesk = (building: Building, userId: string, condoId: string, day: string) => {
  const booking = building
    .list(bookings)
    .filter((one) => one.bookedFor === userId && one.condoId === condoId && isOpen(one) && isOn(one, Date.parse(day)))
    .sort((one, other) => one.startUTC - other.startUTC)
    .find(({ resourceId }) => isDesk(building.get(resources, resourceId)));
  const desk = building.get(resources, booking?.resourceId);
  return booking && desk && { booking, desk };
};

const isFree = ({ building, user }: Asker, desk: Resource, day: string) => {
  const hours = hoursOn(desk, Date.parse(day));
  const [first, last] = [hours[0], hours.at(-1)];
  if (!first || !last) return false;
  try {
    checkTimes(building, desk, {
      start: first.start,
      end: last.end,
      isAllDay: true,
      isHalfDay: false,
      quantity: 1,
      userId: user._id,
      replaced: [],
    });
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
};

/** Whether a desk of the building can still be booked for the whole day. */
export const hasFreeDesk = (asker: Asker, condoId: string, day: string) =>
  asker.building.list(resources).some((one) => one.condoId === condoId && isDesk(one) && isFree(asker, one, day));
