import { PvContext } from '~/core/hooks';
import type { AttendanceOccupationFragment } from '~/graphql';
import type { AttendanceStatusEntry } from '~/server/attendance';
import type { AttendanceSettings } from '../attendanceTypes';

interface BuildingOccupation {
  _id: string;
  attendanceOccupation: readonly AttendanceOccupationFragment[] | null;
}

interface AttendanceContextValue {
  /** Unknown until the company has answered. */
  config?: AttendanceSettings;
  /** Every status, to name those that days already have. */
  entityStatusList: readonly AttendanceStatusEntry[];
  /** The statuses that can be chosen. */
  entityStatusListFiltered: readonly AttendanceStatusEntry[];
  /** Of the selected building, for the weeks of the shown month. */
  occupation: readonly AttendanceOccupationFragment[];
  /** Of all buildings in which the user can be. */
  buildingsOccupation: readonly BuildingOccupation[];
  /** The selected day, "YYYY-MM-DD". */
  date: string;
  /** The shown month, "YYYY-MM". */
  currentMonth: string;
  /** How many days the policy still leaves in the period of the shown month; below 0 when exceeded, unknown at first. */
  remainingDays?: number;
  capacityBy: string;
  /** The calendar shows a week, not the month. */
  isWeekMode: boolean;
  setDate: (date: string) => void;
  setMonth: (month: string) => void;
  setWeekMode: (isWeekMode: boolean) => void;
}

const nothing = () => undefined;

export const [AttendanceContext, useAttendanceContext] = PvContext<AttendanceContextValue>('AttendanceContext', {
  entityStatusList: [],
  entityStatusListFiltered: [],
  occupation: [],
  buildingsOccupation: [],
  date: '',
  currentMonth: '',
  capacityBy: 'building',
  isWeekMode: true,
  setDate: nothing,
  setMonth: nothing,
  setWeekMode: nothing,
});
