import type { Booking } from '../building/bookings/bookings.mts';
import { type Resource, resources } from '../building/bookings/resources.mts';
import type { Building } from '../building/building.mts';
import { doorsOfBooking } from '../building/doors/vevevid.mts';
import { idOf } from '../building/ids.mts';

/** A resource as bookings carry it. */
export const describeResource = ({ code, timeSlotMinutes, ...resource }: Resource) => ({
  ...resource,
  timeSlotDuration: timeSlotMinutes,
  timeSlotScale: timeSlotMinutes && 'minutes',
});

/** Who has booked what lies behind VeveviD's doors gets a badge for them. */
const describeDoorBadge = (building: Building, booking: Booking) => {
  const doors = doorsOfBooking(building, booking);
  if (doors.length === 0 || booking.status !== 'validated') return undefined;
  return {
    veveviD: { devices: doors.map(({ _id, location }) => ({ _id, name: location.name })) },
    veveviDReservationStatus: booking.veveviDReservationStatus ?? { hasError: false, isPending: false },
  };
};

export const describeBooking = (building: Building, booking: Booking) => {
  const resource = building.get(resources, booking.resourceId);
  return {
    ...booking,
    // Who has booked a room with locks is let in as a group of its own.
    ...(resource?.saltoKSLocks &&
      booking.status === 'validated' && { saltoKSAccessGroupId: idOf(`people let in by ${booking._id}`) }),
    ...describeDoorBadge(building, booking),
    __resource: resource && describeResource(resource),
  };
};
