import type { Booking } from '../building/bookings.mts';
import type { Building } from '../building/building.mts';
import { type Resource, resources } from '../building/resources.mts';

/** A resource as bookings carry it. */
export const describeResource = ({ code, timeSlotMinutes, ...resource }: Resource) => ({
  ...resource,
  timeSlotDuration: timeSlotMinutes,
  timeSlotScale: timeSlotMinutes && 'minutes',
});

export const describeBooking = (building: Building, booking: Booking) => {
  const resource = building.get(resources, booking.resourceId);
  return { ...booking, __resource: resource && describeResource(resource) };
};
