/*
 * Describes attendance for the reader who asks: somebody's day, the capacity of an area and how
 * full a building is. The desk and the occupation are functions, because each needs arguments of
 * its own; their work is done when they are called, with the caller kept from the outer call.
 */
import { attendanceDays, attendanceId, findStatus, placeOf } from '../building/attendances.mts';
import { findDesk } from '../building/bookings/desks.mts';
import { dayAfter, daysBetween } from '../building/days.mts';
import type { User } from '../building/people.mts';
import { countOnSite, findArea, type SeatArea } from '../building/seatAreas.mts';
import type { Caller } from './caller.mts';

const describeDesk = ({ building, user: reader }: Caller, userId: string, condoId: string, day: string) => {
  const found = findDesk(building, userId, condoId, day);
  if (!found) return null;
  const { booking, desk } = found;
  // The person who booked and managers are told the desk even if the booking is not disclosed.
  // Others still learn that there is a booking and its times, but not the name, id or floor.
  const isTold = booking.isDisclosed || userId === reader._id || reader.role === 'manager';
  return {
    _id: booking._id,
    isUndisclosed: !isTold,
    ...(isTold && { name: desk.name, resourceId: desk._id, floor: desk.floor }),
    startTime: booking.startTime,
    endTime: booking.endTime,
    isAllDay: booking.isAllDay,
  };
};

/** Somebody's day. It is the same in all buildings, but for the desk. */
export const describeDay = (caller: Caller, user: User, day: string) => {
  const _id = attendanceId(user._id, day);
  const statusList = findStatus(caller.building, user, day);
  const isLocked = caller.building.get(attendanceDays, _id)?.isImported ?? false;
  return {
    _id,
    userId: user._id,
    day,
    statusList,
    attendances: statusList.map((status) => {
      // A status can name a building. It then goes out as `onSite` with that building beside it;
      // other statuses keep their own name.
      const condoId = placeOf(status);
      return { value: condoId ? 'onSite' : status, condoId };
    }),
    source: { isLocked, from: isLocked ? 'calendar' : null },
    reservation: ({ condoId }: { condoId: string }) => describeDesk(caller, user._id, condoId, day),
  };
};

export const describeArea = (area: SeatArea | undefined) =>
  area && {
    _id: area._id,
    condoId: area.condoId,
    capacity: area.capacity,
    space: { _id: area._id, label: area.label },
  };

/** How full a building is; a week unless told otherwise. */
export const describeOccupation = ({ building, user }: Caller, condoId: string) => ({
  _id: condoId,
  attendanceOccupation: ({ startDay, endDay }: { startDay: string; endDay?: string | null }) => {
    // Both ends count, so six days after the start makes seven. `counts` follows the order of
    // `days`, and the index below joins the two.
    const days = daysBetween(startDay, endDay ?? dayAfter(startDay, 6));
    const counts = countOnSite(building, user, condoId, days);
    const capacityConfig = describeArea(findArea(building, user._id, condoId));
    return days.map((day, index) => ({
      _id: `${condoId} ${day}`,
      day,
      occupation: counts[index],
      capacityConfig,
    }));
  },
});
