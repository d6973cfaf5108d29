import type { Booking } from '../building/bookings.mts';
import type { Building } from '../building/building.mts';
import { idOf } from '../building/ids.mts';
import { type Resource, resources } from '../building/resources.mts';

/** A resource as bookings carry it. */
export const describeResource = ({ code, timeSlotMinutes, ...resource }: Resource) => ({
  ...resource,
  timeSlotDuration: timeSlotMinutes,
  timeSlotScale: timeSlotMinutes && 'minutes',
});

export const describeBooking = (building: Building, booking: Booking) => {
  const resource = building.get(resources, booking.resourceId);
  return {
    ...booking,
    // Who has booked a room with locks is let in as a group of its own.
    ...(resource?.saltoKSLocks &&
      booking.status === 'validated' && { saltoKSAccessGroupId: idOf(`people let in by ${booking._id}`) }),
    __resource: resource && describeResource(resource),
  };
};
