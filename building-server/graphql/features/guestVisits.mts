/*
 * Plans the visits of guests, one-off or recurring, and records per day what became of them. A
 * form passes through read, which checks guest and host and works out the times, before anything
 * is stored. Changing or removing part of a series splits it: a function such as withoutDay or
 * beforeDay says what stays of the old visit, and the answer describes that rest beside the
 * changed part. Statuses are separate records under visit and day, so an edit that gives a day to
 * another visit must move them along.
 */
import type {
  CreateVisitInput,
  NewGuestVisitStatus,
  Period,
  UpdateAllUpcomingVisitsInput,
  UpdateSingleVisitInput,
  VisitListSearchByInput,
} from '../../../src/graphql/generated/schema.ts';
import { companies } from '../../building/companies.mts';
import { todayIn } from '../../building/condos.mts';
import { newId } from '../../building/ids.mts';
import { toPlain, users } from '../../building/people.mts';
import { checkRight } from '../../building/rights.mts';
import {
  beforeDay,
  changeVisit,
  checkDay,
  isInMonth,
  keepRest,
  replan,
  withoutDay,
} from '../../building/schedules.mts';
import {
  type GuestVisit,
  guests,
  guestVisitStatuses,
  guestVisits,
  searchNameOf,
  visitStatusId,
} from '../../building/visitors/guests.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { describeFile, describeGuest, findUser } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';
import { checkHost } from '../visitorVisits.mts';

const describeVisit = ({ building }: Caller, { documents, createdAt, ...visit }: GuestVisit) => {
  const guest = building.get(guests, visit.guestId);
  // A host can have a different company in each building, so it is looked up for the building of
  // the visit.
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

const checkGuest = ({ building }: Caller, condoId: string, guestId: string) => {
  const guest = building.get(guests, guestId);
  // A guest of another building is refused in the same way as one who doesn't exist.
  if (guest?.condoId !== condoId || guest.deletedAt) throw refusal('NOT_FOUND', 'No such guest');
};

/** The visits of guests who were deleted stay as they are. */
const findOpen = (caller: Caller, one: One, day?: string) => {
  const visit = findVisit(caller, one);
  checkGuest(caller, visit.condoId, visit.guestId);
  if (day) checkDay(visit, day);
  return visit;
};

type Config = CreateVisitInput | UpdateSingleVisitInput | UpdateAllUpcomingVisitsInput;
/**
 * The least that read needs to start from. A new visit has only its building and inviter, while an
 * edited one brings everything it had.
 */
type Planned = Pick<GuestVisit, 'condoId' | 'invitedBy'> & Partial<GuestVisit>;

/** What a form says of a visit. Only some may invite in somebody else's name. */
const read = (caller: Caller, before: Planned, config: Config) => {
  const { day, arrivalTime, departureTime, documents, ...details } = config;
  const { condoId } = before;
  // Not each of the three forms has this field; without it, replan is told null.
  const recurrence = 'recurrence' in details ? details.recurrence : null;
  // An empty value counts as left out too, and the earlier inviter stays.
  const invitedBy = details.invitedBy || before.invitedBy;
  if ('guestId' in details) checkGuest(caller, condoId, details.guestId);
  // Asked only when the inviter changes, so editing a visit under somebody else's name needs no
  // extra right as long as that name stays.
  if (invitedBy && invitedBy !== before.invitedBy) {
    checkRight(caller, condoId, 'guest.modifyInvitedBy');
    checkHost(caller, condoId, invitedBy);
  }
  const times = replan(before.recurrence, { day, arrivalTime, departureTime, recurrence });
  // The times and the inviter come after the form's details and win over them. Documents that are
  // left out stay as they were, while an empty list removes them.
  return { ...details, ...times, invitedBy, documents: documents ?? before.documents };
};

/** Who has come already is still there when the rest of the day changes. */
const moveStatus = ({ building }: Caller, from: string, visitId: string, day: string) => {
  // The id is made of visit and day, so a status can't just be updated: it is removed and put back
  // under the new visit. If the visit kept its id there is nothing to move.
  const status = building.get(guestVisitStatuses, visitStatusId(from, day));
  if (!status || from === visitId) return;
  building.remove(guestVisitStatuses, status._id);
  building.put(guestVisitStatuses, { ...status, _id: visitStatusId(visitId, day), visitId });
};

/**
 * Shared by both kinds of edit, which differ only in findRest, the part of the old visit that
 * stays.
 */
const edit = (
  caller: Caller,
  one: One,
  config: UpdateSingleVisitInput | UpdateAllUpcomingVisitsInput,
  findRest: (visit: GuestVisit, day: string) => GuestVisit | undefined,
) => {
  const visit = findOpen(caller, one);
  // For a series, the day says which occurrence is meant and must be one of it. For a one-off
  // visit it may be a new date, so findOpen isn't given the day and no check is made.
  if (visit.recurrence) checkDay(visit, config.day);
  // Comes before changeVisit because it can refuse, and by then nothing has been stored.
  const changes = read(caller, visit, config);
  const { rest, changed } = changeVisit(
    caller.building,
    guestVisits,
    { ...visit, ...changes },
    findRest(visit, config.day),
  );
  // Has to follow the change, which decides whether the day now belongs to another visit.
  moveStatus(caller, visit._id, changed._id, config.day);
  return { oldVisit: rest && describeVisit(caller, rest), newVisit: describeVisit(caller, changed) };
};

/**
 * Answers with what stays of the visit, or with nothing if no day is left.
 */
const remove = (caller: Caller, visit: GuestVisit, left: GuestVisit | undefined) => {
  const rest = keepRest(caller.building, guestVisits, visit, left);
  return rest && describeVisit(caller, rest);
};

interface Calendar {
  condoId: string;
  year: number;
  month: number;
  period?: Period | null;
  searchBy?: VisitListSearchByInput | null;
}
type OneDay = One & { day: string };

/** The application shows who comes from a day on, and only asks for that day's month: the next one comes with it. */
const isListed = (visit: GuestVisit, { year, month, period }: Calendar) => {
  // Months are counted from 1 here but from 0 in Date.UTC, so passing the month as it is gives the
  // first of the next one. Month 12 of 2024 becomes 1 January 2025, hence year 2025 and month 1.
  const next = new Date(Date.UTC(year, month));
  const later = { year: next.getUTCFullYear(), month: next.getUTCMonth() + 1, period: 'future' as const };
  // The next month joins in only when no period is asked for.
  return isInMonth(visit, { year, month, period }) || (!period && isInMonth(visit, later));
};

const feature: Feature = {
  getListOfVisits: answerWith('guest.see', (asked: Calendar, caller) => {
    const { condoId, searchBy } = asked;
    const { building } = caller;
    const text = toPlain(searchBy?.text ?? '').trim();
    // Without a search text a visit is listed even if its guest can't be found; with one, the
    // guest must exist and match.
    const isMeant = ({ guestId }: GuestVisit) => {
      const guest = building.get(guests, guestId);
      return !text || (guest && searchNameOf(guest).includes(text));
    };
    const found = building
      .list(guestVisits)
      .filter((visit) => visit.condoId === condoId && isListed(visit, asked) && isMeant(visit));
    return { items: found.map((visit) => describeVisit(caller, visit)) };
  }),
  getVisitNew: answerWith('guest.see', (one: One, caller) => describeVisit(caller, findVisit(caller, one))),
  createVisitNew: answerWith(
    'guest.see',
    ({ condoId, config }: { condoId: string; config: CreateVisitInput }, caller) => {
      const { _id: createdBy } = caller.user;
      // The caller stands in as the earlier inviter, so inviting in one's own name needs no
      // further right and naming somebody else does.
      const planned = read(caller, { condoId, invitedBy: createdBy }, config);
      // The fields set here follow the form's, and createdBy remains the caller even when somebody
      // else invites.
      const visit = { ...planned, guestId: config.guestId, _id: newId(), condoId, createdBy, createdAt: new Date() };
      return describeVisit(caller, caller.building.put(guestVisits, visit));
    },
  ),
  editSingleVisit: answerWith('guest.see', ({ config, ...one }: One & { config: UpdateSingleVisitInput }, caller) =>
    edit(caller, one, config, withoutDay),
  ),
  editAllUpcomingVisits: answerWith(
    'guest.see',
    ({ config, ...one }: One & { config: UpdateAllUpcomingVisitsInput }, caller) =>
      edit(caller, one, config, beforeDay),
  ),
  deleteSingleVisit: answerWith('guest.see', ({ day, ...one }: OneDay, caller) => {
    const visit = findOpen(caller, one, day);
    return remove(caller, visit, withoutDay(visit, day));
  }),
  deleteUpcomingVisits: answerWith('guest.see', ({ day, ...one }: OneDay, caller) => {
    const visit = findOpen(caller, one, day);
    // Differs from deleting a single day only in what stays, given by beforeDay in place of
    // withoutDay.
    return remove(caller, visit, beforeDay(visit, day));
  }),
  getVisitStatus: answerWith(
    'guest.see',
    ({ condoId, visitIds, day }: { condoId: string; visitIds: string[]; day?: string | null }, { building }) => {
      // A status holds no building, so the visits are checked instead. Ids that are unknown or
      // belong to another building are passed over without a refusal.
      const asked = new Set(visitIds.filter((id) => building.get(guestVisits, id)?.condoId === condoId));
      return building
        .list(guestVisitStatuses)
        .filter((status) => asked.has(status.visitId) && (!day || status.day === day));
    },
  ),
  updateVisitStatus: answerWith(
    'guest.see',
    ({ day, status, ...one }: OneDay & { status: NewGuestVisitStatus }, caller) => {
      const { _id: visitId } = findOpen(caller, one, day);
      // Today is taken for the building and is itself allowed. The days are compared as text,
      // which works as long as they are written year first.
      if (day > todayIn(caller.building, one.condoId)) throw refusal('FORBIDDEN', 'That day is yet to come');
      // The id is the same for the same visit and day, so a later status replaces the earlier one.
      return caller.building.put(guestVisitStatuses, { _id: visitStatusId(visitId, day), visitId, day, status });
    },
  ),
};
export default feature;
