import { type attendanceConfig, isRegisteredOn } from './attendanceRules.mts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { isWeekend, today, workdayFrom } from './days.mts';
import { isGuest, type User, users } from './people.mts';

/** Where somebody is on a day: one status for the whole day, or two for its halves. */
interface AttendanceDay extends Row {
  userId: string;
  day: string;
  statusList: string[];
  /** Comes from the company's own calendar, and can't be changed here. */
  isImported?: boolean;
}
export const attendanceId = (userId: string, day: string) => `${userId} ${day}`;

const onSite = 'onSite - ';
export const onSiteIn = (condoId: string) => `${onSite}${condoId}`;
/** The building where a status is spent; nothing for the other statuses. */
export const placeOf = (status: string) => (status.startsWith(onSite) ? status.slice(onSite.length) : undefined);

const createDay = (userId: string, day: string, status: string, isImported = false): AttendanceDay => ({
  _id: attendanceId(userId, day),
  userId,
  day,
  statusList: [status],
  isImported,
});

/** Those who can sign in have a day off in two weeks' time, and the traveller is in Lyon today. */
export const attendanceDays = table<AttendanceDay>((building) =>
  building
    .list(users)
    .filter(isGuest)
    .flatMap(({ _id, emails, condos }) => {
      const dayOff = createDay(_id, workdayFrom(14), 'holidays', true);
      const [lyon] = condosWith(building, 'attendance').filter((id) => id !== condos[0] && condos.includes(id));
      return emails[0]?.address === 'traveller@brightlane.test' && lyon
        ? [dayOff, createDay(_id, today(), onSiteIn(lyon))]
        : [dayOff];
    }),
);

/** Where somebody works. The neighbours take turns in being away, so that a building is as full on each workday. */
interface Workplace extends Row {
  condoId: string;
  /** Among the neighbours of the building. */
  turn?: { place: number; of: number };
}
const workplaces = table<Workplace>((building) => {
  const offering = condosWith(building, 'attendance');
  const people = building.list(users).flatMap((user) => {
    const { _id, role, condos } = user;
    const places = condos.filter((id) => offering.includes(id));
    const condoId = isGuest(user) ? places[0] : places.at(-1);
    return condoId && (isGuest(user) || role === 'occupant') ? { _id, condoId } : [];
  });
  return people.map((person) => {
    if (isGuest(person)) return person;
    const neighbours = people.filter((one) => one.condoId === person.condoId && !isGuest(one));
    const place = neighbours.findIndex(({ _id }) => _id === person._id);
    return { ...person, turn: { place, of: neighbours.length } };
  });
});

/** What somebody does who has said nothing else. Those who can sign in have yet to say where they will be. */
const findHabit = (building: Building, user: User, day: string) => {
  const workplace = building.get(workplaces, user._id);
  if (isWeekend(day)) return ['no_working_day'];
  if (!workplace || !isRegisteredOn(user, day)) return ['undeclared'];
  const here = onSiteIn(workplace.condoId);
  const weekday = new Date(day).getUTCDay();
  if (!workplace.turn) {
    if (day >= today()) return [day === today() ? here : 'undeclared'];
    return [weekday === 1 ? 'remote' : here];
  }
  const { place, of } = workplace.turn;
  const turn = (place + 3 * weekday) % of;
  if (turn === 0) return ['holidays'];
  if (turn === 1) return [here, 'remote'];
  return [turn / of < 0.4 ? 'remote' : here];
};

export const findStatus = (building: Building, user: User, day: string) =>
  building.get(attendanceDays, attendanceId(user._id, day))?.statusList ?? findHabit(building, user, day);

export const isOnSite = (building: Building, user: User, condoId: string, day: string) =>
  findStatus(building, user, day).includes(onSiteIn(condoId));

/** The week that somebody usually has. */
interface TypicalWeek extends Row {
  days: { day: number; status: string[] }[];
}
export const typicalWeeks = table<TypicalWeek>();
export const typicalWeekId = (userId: string, companyId: string) => `${userId} ${companyId}`;

/** What the managers of a building have changed in what can be declared; `_id` is the building's. */
export const attendanceConfigs = table<Row & Partial<typeof attendanceConfig>>();
