import type { UserAttendanceSearchByInput } from '../../../src/graphql/generated/schema.ts';
import type { Building } from '../../building/building.mts';
import { idOf } from '../../building/ids.mts';
import { type User, users } from '../../building/people.mts';
import { dayAfter, daysBetween, isWeekend, today } from '../days.mts';
import { describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const statusList = [
  { status: 'onSite', label: 'ATTENDANCE__STATUS_ONSITE', emojiCode: 'U+1F3E2', enabled: true },
  { status: 'remote', label: 'ATTENDANCE__STATUS_REMOTE', emojiCode: 'U+1F3E0', enabled: true },
  { status: 'holidays', label: 'ATTENDANCE__STATUS_HOLIDAYS', emojiCode: 'U+1F3D6', enabled: true },
  { status: 'sick', label: 'ATTENDANCE__STATUS_SICK', emojiCode: 'U+1F912', enabled: false },
];
const config = {
  statusList,
  workingDays: [1, 2, 3, 4, 5],
  fillInAdvance: { value: 6, unit: 'week' },
  modifyPrevious: { value: 1, unit: 'week' },
};

/** Everybody has a habit, made of their id: some days in the building, the others at home. */
const habitOf = (userId: string, day: string) => {
  if (isWeekend(day)) return 'no_working_day';
  const mark = userId.charCodeAt(0) + new Date(day).getUTCDay() * userId.charCodeAt(1);
  return mark % 5 < 3 ? 'onSite' : 'remote';
};

const describeDay = (userId: string, condoId: string, day: string) => {
  const value = habitOf(userId, day);
  return {
    _id: idOf(`attendance ${userId} ${day}`),
    userId,
    day,
    statusList: [value],
    attendances: [{ condoId, value }],
    source: { isLocked: false },
  };
};

const peopleOf = (building: Building, condoId: string) =>
  building.list(users).filter(({ condos }) => condos.includes(condoId));

const describeOccupation = (building: Building, condoId: string) => ({
  _id: condoId,
  attendanceOccupation: ({ startDay, endDay }: { startDay: string; endDay?: string | null }) =>
    daysBetween(startDay, endDay ?? dayAfter(startDay, 6)).map((day) => ({
      _id: idOf(`occupation ${condoId} ${day}`),
      day,
      occupation: peopleOf(building, condoId).filter(({ _id }) => habitOf(_id, day) === 'onSite').length,
    })),
});

interface Colleagues {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: UserAttendanceSearchByInput;
}

const isFound = ({ _id, profile, companyByCondo }: User, { condoId, searchBy }: Colleagues, day: string) => {
  const { text, status, companyId, userList } = searchBy;
  const name = `${profile.firstname} ${profile.lastname}`.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  return (
    name.includes(text ?? '') &&
    (!status || habitOf(_id, day) === status) &&
    (!companyId || companyByCondo?.[condoId] === companyId) &&
    (!userList || userList.includes(_id))
  );
};

const feature: Feature = {
  myAttendances: answer(
    ({ condoId, startDay, endDay }: { condoId: string; startDay: string; endDay?: string | null }, { user }) =>
      daysBetween(startDay, endDay ?? startDay).map((day) => describeDay(user._id, condoId, day)),
  ),
  getUsersAttendanceForDay: answer(({ condoId, userIds, day }: { condoId: string; userIds: string[]; day: string }) =>
    userIds.map((userId) => describeDay(userId, condoId, day)),
  ),
  userAttendanceList: answer((asked: Colleagues, { building }) => {
    const day = asked.searchBy.startDay ?? today();
    const found = peopleOf(building, asked.condoId)
      .filter((user) => isFound(user, asked, day))
      .map((user) => ({ ...describeUser(user), attendance: describeDay(user._id, asked.condoId, day) }));
    return pageOf(['attendance', asked.condoId, asked.searchBy], found, asked);
  }),
  myAttendanceConfig: answer(() => ({ ...config, policyRules: [] })),
  getAttendanceConfig: answer(() => config),
  getNewAttendanceConfig: answer(() => ({
    defaultWeek: [0, 1, 2, 3, 4, 5, 6].map((day) => ({ day, status: [day % 6 ? 'onSite' : 'undeclared'] })),
  })),
  isWorkstationAvailableOnDate: answer(() => true),
  getBuilding: answer(({ condoId }: { condoId: string }, { building }) => describeOccupation(building, condoId)),
  getBuildings: answer(({ condoIds }: { condoIds: string[] }, { building }) =>
    condoIds.map((condoId) => describeOccupation(building, condoId)),
  ),
};
export default feature;
