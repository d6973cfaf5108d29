/*
 * Answers the root fields on attendance: who is where on a day, declaring one's own days, what a
 * policy leaves over, typical weeks and the settings of a building. The wrappers from
 * `feature.mts` check the sign-in, the building and often the right before a body runs; what
 * depends on the days or statuses asked for is checked in the bodies. A declaration is checked as
 * a whole before its first row is stored. Days are kept by person and day, not by building, so all
 * buildings read the same row.
 */
import type {
  DefaultWeekInput,
  GroupReference,
  UserAttendanceSearchByInput,
} from '../../../src/graphql/generated/schema.ts';
import {
  attendanceConfig,
  findPeriod,
  findPolicy,
  findPolicyById,
  isRegisteredOn,
  isWithinWindows,
} from '../../building/attendanceRules.mts';
import {
  attendanceConfigs,
  attendanceDays,
  attendanceId,
  findStatus,
  isOnSite,
  onSiteIn,
  placeOf,
  typicalWeekId,
  typicalWeeks,
} from '../../building/attendances.mts';
import { hasFreeDesk } from '../../building/bookings/desks.mts';
import { daysBetween, today } from '../../building/days.mts';
import { peopleIn, plainNameOf, toPlain, type User } from '../../building/people.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import { findArea, isClosedFor } from '../../building/seatAreas.mts';
import { type Caller, refusal } from '../caller.mts';
import { describeUser } from '../describe.mts';
import { describeArea, describeDay, describeOccupation } from '../describeAttendance.mts';
import { type Answer, answer, answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

/** Badges also ask before a building is selected. */
const answerAbout = <Args extends { condoId: string }>(run: (args: Args, caller: Caller) => unknown): Answer => {
  // The guarded answer is made once. The empty id has to be caught before it, since `admit` would
  // otherwise look for it among the caller's buildings.
  const inBuilding = answerWith('attendance.see', run);
  return (args, visitor) => (args.condoId === '' ? [] : inBuilding(args, visitor));
};

/**
 * No id at all means the caller and passes.
 */
const checkSelf = ({ user }: Caller, userId: string | null | undefined) => {
  if (userId && userId !== user._id) throw refusal('FORBIDDEN', 'Only for yourself');
};

// Colleagues

interface Colleagues {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: UserAttendanceSearchByInput;
}

const isFound = ({ building }: Caller, user: User, { condoId, searchBy }: Colleagues, day: string) => {
  const { text, status, companyId, userList } = searchBy;
  // `onSite` asks about the building that is searched; another status is looked up in the person's
  // list for that day, wherever they are.
  const isThere = (asked: string) =>
    asked === 'onSite' ? isOnSite(building, user, condoId, day) : findStatus(building, user, day).includes(asked);
  // All conditions must hold, and one that is left out lets everybody pass. An empty `userList` is
  // not left out: it finds nobody.
  return (
    plainNameOf(user).includes(toPlain(text ?? '')) &&
    (!companyId || user.companyByCondo?.[condoId] === companyId) &&
    (!userList || userList.includes(user._id)) &&
    (!status || isThere(status))
  );
};

/**
 * The areas are those of the colleague, not of the caller, across all the colleague's buildings; a
 * building where no area is found drops out.
 */
const describeColleague = (caller: Caller, user: User, day: string) => ({
  ...describeUser(user),
  attendance: describeDay(caller, user, day),
  capacityConfigs: user.condos.flatMap((condoId) => describeArea(findArea(caller.building, user._id, condoId)) ?? []),
});

// Declarations

interface Declaration {
  condoId: string;
  days: string[];
  status: string[];
  userIdToDeclare?: string | null;
}

/**
 * A status that names a building needs the right in that very building, which may differ from the
 * one the request is about. Others must be enabled in the shared list, except `undeclared`, which
 * passes without being looked up there.
 */
const mayDeclare = (caller: Caller, status: string) => {
  const condoId = placeOf(status);
  if (condoId) return hasRight(caller, condoId, 'attendance.see');
  return status === 'undeclared' || attendanceConfig.statusList.some((one) => one.enabled && one.status === status);
};

/** Why somebody can't declare a day as asked. */
const findObstacle = ({ building, user }: Caller, day: string, statusList: string[]) => {
  // The order decides which code is reported when several apply. An imported day stays locked
  // whatever is declared for it.
  if (!isWithinWindows(day)) return 'ATTENDANCE_STATUS_NOT_ALLOWED';
  if (!isRegisteredOn(user, day)) return 'ATTENDANCE__NO_DECLARATION_FOR_HISTORY';
  if (building.get(attendanceDays, attendanceId(user._id, day))?.isImported) return 'ATTENDANCE__STATUS_LOCKED';
  // Statuses that name no building drop out here, so a day spent elsewhere is never refused for
  // lack of room.
  const places = statusList.flatMap((status) => placeOf(status) ?? []);
  return places.some((condoId) => isClosedFor(building, user, condoId, day)) ? 'BUILDING_CAPACITY_REACHED' : undefined;
};

const declare = (caller: Caller, { condoId, days, status, userIdToDeclare }: Declaration) => {
  const { building, user } = caller;
  const isSelf = !userIdToDeclare || userIdToDeclare === user._id;
  // Naming somebody else is refused even if the caller holds the right; the right is needed on
  // top, to declare for oneself.
  if (!isSelf || !hasRight(caller, condoId, 'attendance.see')) throw refusal('ATTENDANCE_NOT_ALLOWED_TO_DECLARE');
  if (days.length === 0) throw refusal('ATTENDANCE_NO_DAYS');
  if (status.length === 0) throw refusal('ATTENDANCE_NO_STATUS');
  // From here on the status itself says which building is meant, which `placeOf` reads back in the
  // checks and in `describeDay`.
  const statusList = status.map((one) => (one === 'onSite' ? onSiteIn(condoId) : one));
  if (status.length > 2 || !statusList.every((one) => mayDeclare(caller, one))) {
    throw refusal('ATTENDANCE_STATUS_NOT_ALLOWED');
  }
  // Every day is checked before any is stored: if the second of three is locked, the first is not
  // written either. The first obstacle in the order of the days is the one reported.
  const obstacle = days.map((day) => findObstacle(caller, day, statusList)).find(Boolean);
  if (obstacle) throw refusal(obstacle);
  return days.map((day) => {
    // The id holds no building, so declaring the same day from another building lands on the same
    // row. It must be stored before `describeDay`, which reads the day back from the building.
    building.put(attendanceDays, { _id: attendanceId(user._id, day), userId: user._id, day, statusList });
    return describeDay(caller, user, day);
  });
};

// Policies

interface Remaining {
  policyId: string;
  startPeriod: string;
  userId?: string | null;
}

const countRemaining = (caller: Caller, { policyId, startPeriod, userId }: Remaining) => {
  checkSelf(caller, userId);
  const policy = findPolicyById(policyId);
  if (!policy) throw refusal('NOT_FOUND', 'No such policy');
  const { first, last } = findPeriod(policy, startPeriod);
  // A day counts by the share of its statuses that fit the policy: one of two gives 0.5, one of
  // one gives 1. With 10 days allowed, those two leave 8.5. Each list needs at least one status,
  // since 0 / 0 would turn the whole sum into NaN. Statuses are lowercased before the comparison
  // but `daysType` is not, so it has to be in lower case.
  const used = daysBetween(first, last)
    .map((day) => findStatus(caller.building, caller.user, day))
    .map((list) => list.filter((status) => status.toLowerCase().startsWith(policy.daysType)).length / list.length)
    .reduce((sum, part) => sum + part, 0);
  return { remainingDays: policy.maxDays - used, periodStart: first, periodEnd: last };
};

// Typical weeks

interface Week {
  companyId: string;
  for: GroupReference;
}

/**
 * `getUsersAttendanceForDay` starts from the people of the building, so ids of others drop out
 * without an error and the result follows the building's order, not that of `userIds`.
 */
const feature: Feature = {
  myAttendances: answerAbout(
    ({ startDay, endDay }: { condoId: string; startDay: string; endDay?: string | null }, caller) =>
      daysBetween(startDay, endDay ?? startDay).map((day) => describeDay(caller, caller.user, day)),
  ),
  getUsersAttendanceForDay: answerAbout(
    ({ condoId, userIds, day }: { condoId: string; userIds: string[]; day: string }, caller) =>
      peopleIn(caller.building, condoId)
        .filter(({ _id }) => userIds.includes(_id))
        .map((user) => describeDay(caller, user, day)),
  ),
  userAttendanceList: answerWith('attendance.see', (asked: Colleagues, caller) => {
    // One day is searched, today unless told otherwise, and the same day is then described, so
    // filter and result agree.
    const day = asked.searchBy.startDay ?? today();
    const found = peopleIn(caller.building, asked.condoId)
      .filter((user) => isFound(caller, user, asked, day))
      .map((user) => describeColleague(caller, user, day));
    return pageOf(['attendance', asked.condoId, asked.searchBy], found, asked);
  }),
  setUserAttendance: answer((declaration: Declaration, caller) => declare(caller, declaration)),
  isWorkstationAvailableOnDate: answerWith(
    'attendance.see',
    ({ condoId, date }: { condoId: string; date: string }, caller) => hasFreeDesk(caller, condoId, date),
  ),
  getBuilding: answerWith('attendance.see', ({ condoId }: { condoId: string }, caller) =>
    describeOccupation(caller, condoId),
  ),
  getBuildings: answer(({ condoIds }: { condoIds: string[] }, caller) =>
    condoIds.map((condoId) => {
      // `answer` has checked that these are the caller's buildings, but not the right in each. One
      // building without it refuses the whole request.
      checkRight(caller, condoId, 'attendance.see');
      return describeOccupation(caller, condoId);
    }),
  ),

  myAttendanceConfig: answer(({ companyId }: { companyId: string }, { building }) => {
    const policy = findPolicy(building, companyId);
    return { ...attendanceConfig, policyRules: policy ? [policy] : [] };
  }),
  getRemainingDaysForUserAndPolicy: answer((asked: Remaining, caller) => countRemaining(caller, asked)),
  getNewAttendanceConfig: answer(({ companyId, for: { id } }: Week, caller) => {
    checkSelf(caller, id);
    const week = caller.building.get(typicalWeeks, typicalWeekId(caller.user._id, companyId));
    return { defaultWeek: week?.days ?? [] };
  }),
  setAttendanceDefaultWeek: answer(
    ({ companyId, for: { id }, config }: Week & { config: DefaultWeekInput[] }, caller) => {
      checkSelf(caller, id);
      // The same limits as for a declaration, except that a weekday without any status passes
      // here.
      if (!config.every(({ status }) => status.length <= 2 && status.every((one) => mayDeclare(caller, one)))) {
        throw refusal('ATTENDANCE_STATUS_NOT_ALLOWED');
      }
      const week = { _id: typicalWeekId(caller.user._id, companyId), days: config };
      return { defaultWeek: caller.building.put(typicalWeeks, week).days };
    },
  ),
  getAttendanceConfig: answer(({ condoId }: { condoId: string }, { building }) => ({
    ...attendanceConfig,
    ...building.get(attendanceConfigs, condoId),
  })),
  setAttendanceConfig: answer(({ condoId, config }: { condoId: string; config: object }, { building, user }) => {
    // `answer` lets in everyone who belongs to the building, so the role is checked here.
    if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers change what can be declared');
    // `_id` comes after the spread, so an `_id` inside `config` can't point at the row of another
    // building.
    return { ...attendanceConfig, ...building.put(attendanceConfigs, { ...config, _id: condoId }) };
  }),
};
export default feature;
