import { BehaviorSubject } from 'rxjs';
import type { AttendanceOccupationFragment, CondosCapacityFragment } from '~/graphql';
import type { AttendanceStatusEntry } from '~/server/attendance';
import { useStream } from '~/server/meteor/hooks';
import { registerSessionService } from '~/server/session/services';
import type { AttendanceSettings } from '../attendanceTypes';

/** What all attendance screens and My Day have in common; a later visit finds the day last chosen. */
interface SharedAttendance {
  config?: AttendanceSettings;
  /** Every status, to name those that days already have. */
  entityStatusList: readonly AttendanceStatusEntry[];
  /** The statuses that can be chosen. */
  entityStatusListFiltered: readonly AttendanceStatusEntry[];
  occupation: readonly AttendanceOccupationFragment[];
  buildingsOccupation: readonly CondosCapacityFragment[];
  /** Today, until a day is chosen. */
  date?: string;
  /** That of the day, until another one is looked at. */
  month?: string;
}

const nothing: SharedAttendance = {
  entityStatusList: [],
  entityStatusListFiltered: [],
  occupation: [],
  buildingsOccupation: [],
};
const shared = new BehaviorSubject(nothing);
registerSessionService({ unload: () => shared.next(nothing) });

export const shareAttendance = (change: Partial<SharedAttendance>) => shared.next({ ...shared.value, ...change });

/** One of the shared values: whoever reads it is drawn again only when that one changes. */
export const useSharedAttendance = <Name extends keyof SharedAttendance>(name: Name) =>
  useStream(shared, () => shared.value[name]);
