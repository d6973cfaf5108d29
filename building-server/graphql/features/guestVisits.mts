import type {
  CreateVisitInput,
  NewGuestVisitStatus,
  UpdateAllUpcomingVisitsInput,
  UpdateSingleVisitInput,
  VisitListSearchByInput,
} from '../../../src/graphql/generated/schema.ts';
import { companies } from '../../building/companies.mts';
import { type GuestVisit, guests, guestVisitStatuses, guestVisits, visitStatusId } from '../../building/guests.mts';
import { newId } from '../../building/ids.mts';
import { toPlain, users } from '../../building/people.mts';
import { beforeDay, changeVisit, createSchedule, isInMonth, keepRest, withoutDay } from '../../building/schedules.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { describeFile, describeGuest, findUser } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';

const describeVisit = ({ building }: Caller, { documents, createdAt, ...visit }: GuestVisit) => {
  const guest = building.get(guests, visit.guestId);
  const hostCompany = building.get(users, visit.invitedBy)?.companyByCondo?.[visit.condoId];
  return {
    ...visit,
    documents: (documents ?? []).map((fileId) => describeFile(building, 'documents', fileId)),
    guest: guest && describeGuest(building, guest),
    host: findUser(building, visit.invitedBy),
    hostCompany: building.get(companies, hostCompany)?.name,
    status: 'upcoming',
    createdAt: createdAt.toISOString(),
  };
};

interface One {
  condoId: string;
  visitId: string;
}

const findVisit = (caller: Caller, { condoId, visitId }: One) => findIn(caller, guestVisits, condoId, visitId, 'visit');

type Config = CreateVisitInput | UpdateSingleVisitInput | UpdateAllUpcomingVisitsInput;

const read = ({ day, arrivalTime, departureTime, ...details }: Config) => {
  const recurrence = 'recurrence' in details ? details.recurrence : null;
  return { ...details, ...createSchedule({ day, arrivalTime, departureTime, recurrence }) };
};

const edit = (caller: Caller, before: GuestVisit, config: Config, left: GuestVisit | undefined) => {
  const { rest, changed } = changeVisit(caller.building, guestVisits, { ...before, ...read(config) }, left);
  return { oldVisit: rest && describeVisit(caller, rest), newVisit: describeVisit(caller, changed) };
};

const remove = (caller: Caller, visit: GuestVisit, left: GuestVisit | undefined) => {
  const rest = keepRest(caller.building, guestVisits, visit, left);
  return rest && describeVisit(caller, rest);
};

interface Calendar {
  condoId: string;
  year: number;
  month: number;
  searchBy?: VisitListSearchByInput | null;
}

const feature: Feature = {
  getListOfVisits: answerWith('guest.see', ({ condoId, year, month, searchBy }: Calendar, caller) => {
    const text = toPlain(searchBy?.text ?? '');
    const items = caller.building
      .list(guestVisits)
      .filter((visit) => visit.condoId === condoId && isInMonth(visit, year, month))
      .map((visit) => describeVisit(caller, visit))
      .filter(({ guest }) => toPlain(`${guest?.firstname} ${guest?.lastname}`).includes(text));
    return { items };
  }),
  getVisitNew: answerWith('guest.see', (one: One, caller) => describeVisit(caller, findVisit(caller, one))),
  createVisitNew: answerWith(
    'guest.see',
    ({ condoId, config }: { condoId: string; config: CreateVisitInput }, caller) => {
      const { building, user } = caller;
      if (building.get(guests, config.guestId)?.condoId !== condoId) throw refusal('BAD_REQUEST', 'No such guest');
      const { _id: createdBy } = user;
      const visit = { invitedBy: createdBy, ...read(config), _id: newId(), condoId, createdBy, createdAt: new Date() };
      return describeVisit(caller, building.put(guestVisits, visit as GuestVisit));
    },
  ),
  editSingleVisit: answerWith('guest.see', ({ config, ...one }: One & { config: UpdateSingleVisitInput }, caller) => {
    const visit = findVisit(caller, one);
    return edit(caller, visit, config, withoutDay(visit, config.day));
  }),
  editAllUpcomingVisits: answerWith(
    'guest.see',
    ({ config, ...one }: One & { config: UpdateAllUpcomingVisitsInput }, caller) => {
      const visit = findVisit(caller, one);
      return edit(caller, visit, config, beforeDay(visit, config.day));
    },
  ),
  deleteSingleVisit: answerWith('guest.see', ({ day, ...one }: One & { day: string }, caller) => {
    const visit = findVisit(caller, one);
    return remove(caller, visit, withoutDay(visit, day));
  }),
  deleteUpcomingVisits: answerWith('guest.see', ({ day, ...one }: One & { day: string }, caller) => {
    const visit = findVisit(caller, one);
    return remove(caller, visit, beforeDay(visit, day));
  }),
  getVisitStatus: answerWith(
    'guest.see',
    ({ visitIds, day }: { condoId: string; visitIds: string[]; day?: string | null }, { building }) =>
      building
        .list(guestVisitStatuses)
        .filter((status) => visitIds.includes(status.visitId) && (!day || status.day === day)),
  ),
  updateVisitStatus: answerWith(
    'guest.see',
    ({ day, status, ...one }: One & { day: string; status: NewGuestVisitStatus }, caller) => {
      const { _id: visitId } = findVisit(caller, one);
      return caller.building.put(guestVisitStatuses, { _id: visitStatusId(visitId, day), visitId, day, status });
    },
  ),
};
export default feature;
