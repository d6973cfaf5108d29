import { bookings, isOpen } from '../bookings/bookings.mts';
import { resources } from '../bookings/resources.mts';
import type { Building } from '../building.mts';

/** How many badges a building can lend for its rooms behind locked doors. */
const stock = 4;

/** Whether there is a badge for each of these people: those who take part in a coming booking of such a room have one. */
export const hasEnoughBadges = (building: Building, condoId: string, userIds: string[]) => {
  const holders = building
    .list(bookings)
    .filter((booking) => booking.condoId === condoId && isOpen(booking) && booking.endUTC > Date.now())
    .filter(({ resourceId }) => building.get(resources, resourceId)?.vaubanAccessPoints)
    .flatMap(({ participants }) => participants);
  return new Set([...holders, ...userIds]).size <= stock;
};
