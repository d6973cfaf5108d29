import type { AttendanceOccupationFragment, UserAttendanceConfigCapacityFragment } from '~/graphql';
import { getCapacityFlags } from './attendanceRules';
import type { AttendanceCapacity } from './attendanceTypes';

type Space = UserAttendanceConfigCapacityFragment;

interface SeatRequest {
  /** The days that are being declared. */
  dates: readonly string[];
  /** How full the building is; nothing while that isn't known. */
  occupation?: readonly AttendanceOccupationFragment[] | null;
  capacity: AttendanceCapacity;
  /** Seats are counted by space. */
  isBySpace: boolean;
  /** The user's space in the building: null for none, nothing while it isn't known. */
  assignedSpace?: Space | null;
  /** The user is already there on that day. */
  isCurrent: boolean;
}

/** What a building, or the user's space in it, has room for on some days. */
export const getSeats = ({ dates, occupation, capacity, isBySpace, assignedSpace, isCurrent }: SeatRequest) => {
  const byDay = new Map(occupation?.map((entry) => [entry.day, entry]));
  const presentSpace = isCurrent && dates.length === 1 ? byDay.get(dates[0] ?? '')?.capacityConfig : undefined;
  const space = presentSpace ?? (isBySpace ? assignedSpace : undefined) ?? undefined;
  const isSpaceMissing = isBySpace && !space && assignedSpace === null;
  const seats = {
    spaceLabel: space?.space?.label ?? undefined,
    isSpaceMissing,
    isFull: false,
    isNearlyFull: false,
    isBlocked: false,
    /** On the last of the days. */
    free: 0,
  };
  if (!occupation) return seats;

  for (const date of dates) {
    const day = byDay.get(date);
    const ofDay = day?.capacityConfig;
    const isSameSpace = !ofDay?.space?.label || ofDay.space.label === seats.spaceLabel;
    const total = (isSameSpace && ofDay?.capacity) || capacity.capacity;
    if (total > 0) seats.free = total - (isSameSpace ? (day?.occupation ?? 0) : 0);
    if (total > 0 && isSameSpace) {
      const { showBlocked, showWarning } = getCapacityFlags(day?.occupation, total, capacity.overCapacityWarning);
      seats.isFull ||= showBlocked;
      seats.isNearlyFull ||= showWarning;
      seats.isBlocked = seats.isFull && capacity.overCapacityBlocked && !isCurrent;
    } else if (isSpaceMissing) {
      seats.isFull = true;
      seats.isBlocked = true;
    }
    if (seats.isBlocked) break;
  }
  return seats;
};

export type Seats = ReturnType<typeof getSeats>;
