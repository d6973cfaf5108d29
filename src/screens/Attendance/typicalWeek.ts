import {
  base_default_week,
  compareAttendances,
  dayStatusToCalendarMarking,
  toStatusList,
  toWholeDay,
} from './attendanceRules';
import type { AttendanceDefaultWeek, DayStatus } from './attendanceTypes';

type Week = readonly AttendanceDefaultWeek[];

/** All seven days, those undeclared that the user has said nothing about. */
export const completeWeek = (week: Week = []): Week =>
  base_default_week.map((empty) => week.find(({ day }) => day === empty.day) ?? empty);

/** The week as the server keeps it, for whichever building is selected next time. */
export const nameBuilding = (week: Week, condoId: string): AttendanceDefaultWeek[] =>
  week.map(({ day, status }) => ({
    day,
    status: status.map((one) => (one === 'onSite' ? `onSite - ${condoId}` : one)),
  }));

/** The week with another choice for one of its days; the very same week when nothing changes. */
export const changeDay = (week: Week, weekday: number, chosen: DayStatus): Week => {
  const status = toStatusList(chosen);
  const current = week.find(({ day }) => day === weekday);
  const isSame = compareAttendances(toWholeDay(chosen), dayStatusToCalendarMarking(current?.status));
  if (isSame || status.join() === current?.status.join()) return week;
  return week.map((entry) => (entry === current ? { day: weekday, status } : entry));
};
