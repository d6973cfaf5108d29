import type { DefaultWeekInput, UserAttendanceSearchByInput } from '../../../src/graphql/generated/schema.ts';
import {
  attendanceConfigs,
  attendanceDays,
  attendanceId,
  defaultAttendanceConfig,
  habitOf,
  remotePolicy,
  typicalWeeks,
} from '../../building/attendances.mts';
import type { Building } from '../../building/building.mts';
import { dayAfter, daysBetween, isWeekend, today } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { peopleIn, plainNameOf, type User } from '../../building/people.mts';
import { type Caller, hasRight, refusal } from '../caller.mts';
import { describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const statusOf = (building: Building, userId: string, day: string) =>
  building.get(attendanceDays, attendanceId(userId, day))?.statusList ?? [habitOf(userId, day)];

const describeDay = (building: Building, userId: string, condoId: string, day: string) => {
  const statusList = statusOf(building, userId, day);
  return {
    _id: attendanceId(userId, day),
    userId,
    day,
    statusList,
    attendances: statusList.map((status) => {
      const [value, elsewhere] = status.split(' - ');
      return { value, condoId: elsewhere ?? condoId };
    }),
    source: { isLocked: false },
  };
};

const isOnSite = (status: string) => status.startsWith('onSite');

const describeOccupation = (building: Building, condoId: string) => ({
  _id: condoId,
  attendanceOccupation: ({ startDay, endDay }: { startDay: string; endDay?: string | null }) =>
    daysBetween(startDay, endDay ?? dayAfter(startDay, 6)).map((day) => ({
      _id: idOf(`occupation ${condoId} ${day}`),
      day,
      occupation: peopleIn(building, condoId).filter(({ _id }) => statusOf(building, _id, day).some(isOnSite)).length,
    })),
});

interface Colleagues {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: UserAttendanceSearchByInput;
}

const isFound = (building: Building, user: User, asked: Colleagues, day: string) => {
  const { text, status, companyId, userList } = asked.searchBy;
  return (
    plainNameOf(user).includes(text ?? '') &&
    (!status || statusOf(building, user._id, day).includes(status)) &&
    (!companyId || user.companyByCondo?.[asked.condoId] === companyId) &&
    (!userList || userList.includes(user._id))
  );
};

const checkStatus = (caller: Caller, { condoId, days, status }: Declaration) => {
  if (!hasRight(caller, condoId, 'attendance.see')) throw refusal('ATTENDANCE_NOT_ALLOWED_TO_DECLARE');
  if (days.length === 0) throw refusal('ATTENDANCE_NO_DAYS');
  if (status.length === 0) throw refusal('ATTENDANCE_NO_STATUS');
  const allowed = defaultAttendanceConfig.statusList.filter(({ enabled }) => enabled).map((entry) => entry.status);
  const isAllowed = (one: string) => one === 'undeclared' || isOnSite(one) || allowed.includes(one);
  if (!status.every(isAllowed)) throw refusal('ATTENDANCE_STATUS_NOT_ALLOWED');
};

interface Declaration {
  condoId: string;
  days: string[];
  status: string[];
}

const feature: Feature = {
  myAttendances: answer(
    ({ condoId, startDay, endDay }: { condoId: string; startDay: string; endDay?: string | null }, caller) =>
      daysBetween(startDay, endDay ?? startDay).map((day) =>
        describeDay(caller.building, caller.user._id, condoId, day),
      ),
  ),
  getUsersAttendanceForDay: answer(
    ({ condoId, userIds, day }: { condoId: string; userIds: string[]; day: string }, { building }) =>
      userIds.map((userId) => describeDay(building, userId, condoId, day)),
  ),
  userAttendanceList: answer((asked: Colleagues, { building }) => {
    const day = asked.searchBy.startDay ?? today();
    const found = peopleIn(building, asked.condoId)
      .filter((user) => isFound(building, user, asked, day))
      .map((user) => ({ ...describeUser(user), attendance: describeDay(building, user._id, asked.condoId, day) }));
    return pageOf(['attendance', asked.condoId, asked.searchBy], found, asked);
  }),
  setUserAttendance: answer((declaration: Declaration, caller) => {
    checkStatus(caller, declaration);
    const { building, user } = caller;
    const { condoId, days, status: statusList } = declaration;
    return days.map((day) => {
      building.put(attendanceDays, { _id: attendanceId(user._id, day), userId: user._id, day, statusList });
      return describeDay(building, user._id, condoId, day);
    });
  }),
  isWorkstationAvailableOnDate: answer(({ date }: { date: string }) => !isWeekend(date)),
  getBuilding: answer(({ condoId }: { condoId: string }, { building }) => describeOccupation(building, condoId)),
  getBuildings: answer(({ condoIds }: { condoIds: string[] }, { building }) =>
    condoIds.map((condoId) => describeOccupation(building, condoId)),
  ),

  myAttendanceConfig: answer(() => ({ ...defaultAttendanceConfig, policyRules: [remotePolicy] })),
  getRemainingDaysForUserAndPolicy: answer(({ startPeriod }: { startPeriod: string }, { building, user }) => {
    const [year = 0, month = 0] = startPeriod.split('-').map(Number);
    const periodStart = `${startPeriod.slice(0, 7)}-01`;
    const periodEnd = new Date(Date.UTC(year, month, 0)).toISOString().slice(0, 10);
    const used = daysBetween(periodStart, periodEnd).filter((day) =>
      statusOf(building, user._id, day).includes(remotePolicy.daysType),
    );
    return { remainingDays: Math.max(remotePolicy.maxDays - used.length, 0), periodStart, periodEnd };
  }),
  getNewAttendanceConfig: answer((_: unknown, { building, user }) => ({
    defaultWeek:
      building.get(typicalWeeks, user._id)?.days ??
      [0, 1, 2, 3, 4, 5, 6].map((day) => ({ day, status: [day % 6 ? 'onSite' : 'undeclared'] })),
  })),
  setAttendanceDefaultWeek: answer(({ config }: { config: DefaultWeekInput[] }, { building, user }) => ({
    defaultWeek: building.put(typicalWeeks, { _id: user._id, days: config }).days,
  })),
  getAttendanceConfig: answer(({ condoId }: { condoId: string }, { building }) => ({
    ...defaultAttendanceConfig,
    ...building.get(attendanceConfigs, condoId),
  })),
  setAttendanceConfig: answer(({ condoId, config }: { condoId: string; config: object }, { building, user }) => {
    if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers change what can be declared');
    return { ...defaultAttendanceConfig, ...building.put(attendanceConfigs, { ...config, _id: condoId }) };
  }),
};
export default feature;
