import type { DefaultWeekInput, UserAttendanceSearchByInput } from '../../../src/graphql/generated/schema.ts';
import {
  type AttendancePolicy,
  attendanceConfigs,
  attendanceDays,
  attendanceId,
  defaultAttendanceConfig,
  findPolicy,
  findPolicyById,
  habitOf,
  typicalWeeks,
} from '../../building/attendances.mts';
import type { Building } from '../../building/building.mts';
import { dayAfter, daysBetween, isWeekend, today } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { peopleIn, plainNameOf, toPlain, type User } from '../../building/people.mts';
import { hasRight } from '../../building/rights.mts';
import { type Caller, refusal } from '../caller.mts';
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
    plainNameOf(user).includes(toPlain(text ?? '')) &&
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

interface Remaining {
  policyId: string;
  startPeriod: string;
}

/** The month, the quarter or the week that holds a day. */
const findPeriod = ({ periodType }: AttendancePolicy, day: string) => {
  if (periodType === 'weekly') {
    const periodStart = dayAfter(day, -((new Date(day).getUTCDay() + 6) % 7));
    return { periodStart, periodEnd: dayAfter(periodStart, 6) };
  }
  const [year = 0, month = 1] = day.split('-').map(Number);
  const months = periodType === 'quarterly' ? 3 : 1;
  const first = month - 1 - ((month - 1) % months);
  const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);
  return { periodStart: toDay(Date.UTC(year, first, 1)), periodEnd: toDay(Date.UTC(year, first + months, 0)) };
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

  myAttendanceConfig: answer(({ companyId }: { companyId: string }, { building }) => {
    const policy = findPolicy(building, companyId);
    return { ...defaultAttendanceConfig, policyRules: policy ? [policy] : [] };
  }),
  getRemainingDaysForUserAndPolicy: answer((asked: Remaining, { building, user }) => {
    const policy = findPolicyById(asked.policyId);
    if (!policy) throw refusal('NOT_FOUND', 'No such policy');
    const { periodStart, periodEnd } = findPeriod(policy, asked.startPeriod);
    const isCounted = (status: string) => status.toLowerCase().startsWith(policy.daysType);
    const used = daysBetween(periodStart, periodEnd)
      .map((day) => statusOf(building, user._id, day))
      .map((statusList) => statusList.filter(isCounted).length / statusList.length)
      .reduce((sum, part) => sum + part, 0);
    return { remainingDays: policy.maxDays - used, periodStart, periodEnd };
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
