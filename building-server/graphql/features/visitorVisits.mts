/*
 * Plans the visits of guests, changes or deletes them for one day or from a day on, and records
 * who has arrived. A visit may recur and may belong to a group, so a change first finds which
 * visits are meant and then splits each into the part that stays and the part that changes.
 * Statuses are stored apart, by visit and day, and must follow when a day gets a visit of its own.
 * Checks come before the first write, so that a refusal leaves nothing half done.
 */
import type {
  CreateVmVisitInput,
  Period,
  UpdateVmGroupVisitsInput,
  UpdateVmVisitsInput,
  VmVisitDeleteOperationEnum,
  VmVisitStatusEnum,
  VmVisitUpdateOperationEnum,
  VmVisitViewStatusListInput,
} from '../../../src/graphql/generated/schema.ts';
import { todayIn } from '../../building/condos.mts';
import { idOf, newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import {
  beforeDay,
  changeVisit,
  checkDay,
  daysOf,
  isInMonth,
  keepRest,
  replan,
  withoutDay,
} from '../../building/schedules.mts';
import {
  fieldOf,
  type VisitorStatus,
  type VisitorVisit,
  visitorStatuses,
  visitorStatusId,
  visitors,
  visitorVisits,
} from '../../building/visitors/visitors.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { checkChange, checkHosts, describeVisit, findVisit, keepVisitor } from '../visitorVisits.mts';

const visitsIn = ({ building }: Caller, condoId: string) =>
  building.list(visitorVisits).filter((visit) => visit.condoId === condoId);

const describeStatus = ({ createdAt, ...status }: VisitorStatus) => ({
  ...status,
  createdAt: createdAt.toISOString(),
});

/**
 * The least that read needs to know of a visit. A stored visit fits, and so does the bare start of
 * a new one.
 */
type Planned = Pick<VisitorVisit, 'condoId' | 'hostId' | 'possibleHostId'> & Partial<VisitorVisit>;

/** What a form says of a visit; hosts that it doesn't name stay. */
const read = (caller: Caller, before: Planned, config: UpdateVmVisitsInput) => {
  // Leaving possibleHostId out keeps the present one, while null removes it. invitedBy differs:
  // null keeps the host too, since a visit can't be without one.
  const { invitedBy, possibleHostId = before.possibleHostId, fields, recurrence } = config;
  // A recurrence must span more than one day.
  if (recurrence && recurrence.startDate === recurrence.endDate) {
    throw refusal('VM__VISIT_RECURRENCE_STARTDATE_SHOULD_NOT_BE_SAME_ENDDATE');
  }
  const hosts = { hostId: invitedBy || before.hostId, possibleHostId };
  checkHosts(caller, before.condoId, before, hosts);
  return { ...replan(before.recurrence, config), ...hosts, fields };
};

/** A visit that the caller may change on that day; one that happens once may be moved to it. */
const findOwn = (caller: Caller, visitViewId: string, day: string) => {
  const visit = findVisit(caller, visitViewId);
  if (visit.recurrence) checkDay(visit, day);
  // A recurring visit is checked for the day meant. One that happens once is checked for its
  // present date, because the day given may be the one it moves to.
  checkChange(caller, visit, visit.recurrence ? day : visit.startDate);
  return visit;
};

/** Something changes for one visitor of a group, who no longer shares the visit of the others. */
const setApart = (visit: VisitorVisit) => (visit.groupVisitId ? { ...visit, visitId: newId() } : visit);

/** The visit for all visitors of its group if all are meant. */
const findMeant = (caller: Caller, visit: VisitorVisit, day: string, isForAll: boolean | null | undefined) => {
  // Outside a group, or when only one visitor is meant, the answer is a list of one, so callers
  // can loop either way.
  if (!isForAll || !visit.groupVisitId) return [setApart(visit)];
  const group = visitsIn(caller, visit.condoId).filter(({ groupVisitId }) => groupVisitId === visit.groupVisitId);
  // Every visit of the group must be open to change before the first is handed back; one refusal
  // stops them all.
  for (const one of group) checkChange(caller, one, day);
  return group;
};

/** What stays as it is when one day is meant, or all from that day on. */
const findRest = (visit: VisitorVisit, day: string, target: string) =>
  target === 'upcoming' ? beforeDay(visit, day) : withoutDay(visit, day);

/** Who has come already is still there when the rest of the day changes. */
const moveStatus = ({ building }: Caller, from: string, to: string, day: string) => {
  // The id of a status contains that of the visit, so the record can't be edited in place: it is
  // removed and stored under the new id. Without a status, or with the same visit, there is
  // nothing to move.
  const status = building.get(visitorStatuses, visitorStatusId(from, day));
  if (!status || from === to) return;
  building.remove(visitorStatuses, status._id);
  building.put(visitorStatuses, { ...status, _id: visitorStatusId(to, day), visitViewId: to });
};

const change = (caller: Caller, visit: VisitorVisit, changes: Partial<VisitorVisit>, day: string, target: string) => {
  const left = findRest(visit, day, target);
  // If days are left over, the changed part becomes a visit of its own. Its visitId is derived
  // from the old one and the day instead of being drawn anew, so group members who shared a
  // visitId still share one after the same change. If nothing is left, the visit keeps its
  // visitId.
  const visitId = left ? idOf(`${visit.visitId} from ${day}`) : visit.visitId;
  // Takes the changed visit and what is left of the old one, and gives back both as stored. The
  // status can move only afterwards, when the id of the changed visit is known.
  const result = changeVisit(caller.building, visitorVisits, { ...visit, ...changes, visitId }, left);
  moveStatus(caller, visit._id, result.changed._id, day);
  return result;
};

const announceArrival = (caller: Caller, { _id: viewId, condoId, hostId, visitorId }: VisitorVisit, day: string) => {
  const visitor = caller.building.get(visitors, visitorId);
  const name = visitor && `${fieldOf(visitor, 'firstName')} ${fieldOf(visitor, 'lastName')}`;
  // Only the host is told, not the possible host.
  notify(caller, [hostId], { type: 'visitorManagement', condoId, viewId, visitorId, day }, `${name} has arrived`);
};

interface Calendar {
  condoId: string;
  year: number;
  month: number;
  period?: Period | null;
}
interface Update {
  visitViewId: string;
  config: UpdateVmVisitsInput;
  target: VmVisitUpdateOperationEnum;
}
/**
 * There is no target here: a group is always changed for the single day.
 */
interface GroupUpdate {
  visitViewId: string;
  config: UpdateVmGroupVisitsInput;
}
interface Deletion {
  visitViewId: string;
  day: string;
  target: VmVisitDeleteOperationEnum;
  applyToAllGroup?: boolean | null;
}
interface Status {
  visitViewId: string;
  day: string;
  status?: VmVisitStatusEnum | null;
}
interface Statuses {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: VmVisitViewStatusListInput;
}

const feature: Feature = {
  vmListOfVisits: answerWith('visitorManagement.see', ({ condoId, ...month }: Calendar, caller) => ({
    items: visitsIn(caller, condoId)
      .filter((visit) => isInMonth(visit, month))
      .map((visit) => describeVisit(caller, visit)),
  })),
  getVmVisitMyDay: answerWith('visitorManagement.see', ({ condoId, day }: { condoId: string; day: string }, caller) =>
    visitsIn(caller, condoId)
      .filter((visit) => visit.hostId === caller.user._id && daysOf(visit).includes(day))
      .sort((one, other) => one.startTime.localeCompare(other.startTime))
      .map((visit) => describeVisit(caller, visit)),
  ),
  getVmVisit: answerWith(
    'visitorManagement.see',
    ({ condoId, visitViewId }: { condoId: string; visitViewId: string }, caller) =>
      describeVisit(caller, findIn(caller, visitorVisits, condoId, visitViewId, 'visit')),
  ),
  createVmVisit: answerWith(
    'visitorManagement.see',
    ({ condoId, config }: { condoId: string; config: CreateVmVisitInput }, caller) => {
      const { building, user } = caller;
      const { visitorId, fields } = config.visitor;
      // A visitor named by id must belong to this building.
      const known = visitorId ? findIn(caller, visitors, condoId, visitorId, 'visitor') : undefined;
      // First whatever may be refused of the visit: a visitor who is kept without it couldn't be sent again.
      const planned = read(caller, { condoId, hostId: user._id, possibleHostId: null }, config);
      // With fields, the visitor is created or, if known, updated; without them the known one is
      // used as is. A request with neither is refused below.
      const visitor = fields ? keepVisitor(caller, condoId, fields, known) : known;
      if (!visitor) throw refusal('BAD_REQUEST', 'Who comes?');
      // The plan comes first, so the ids, the building and the creator set here win over it.
      const visit = building.put(visitorVisits, {
        ...planned,
        _id: newId(),
        visitId: newId(),
        condoId,
        visitorId: visitor._id,
        groupVisitId: null,
        createdBy: user._id,
        createdAt: new Date(),
      });
      return describeVisit(caller, visit);
    },
  ),
  updateVmVisit: answer(({ visitViewId, config, target }: Update, caller) => {
    // The visitor leaves the group's visit before the change, so the visitId derived in change
    // comes from the new one and not from that of the others.
    const visit = setApart(findOwn(caller, visitViewId, config.day));
    // When one day of a series changes, rest is the series and changed is that day, and both are
    // returned. When nothing is left over, the changed visit takes the place of the whole and
    // updatedDayVisit stays empty.
    const { rest, changed } = change(caller, visit, read(caller, visit, config), config.day, target);
    return {
      updatedDayVisit: rest && describeVisit(caller, changed),
      visit: describeVisit(caller, rest ?? changed),
    };
  }),
  updateVmGroupVisit: answer(({ visitViewId, config }: GroupUpdate, caller) => {
    const { applyToAllGroup, day } = config;
    const meant = findMeant(caller, findOwn(caller, visitViewId, day), day, applyToAllGroup);
    // All forms are read, and may be refused, before the loop below writes the first visit. For a
    // whole group the fields are dropped, so each visit keeps its own.
    const changes = meant.map((visit) => {
      const { fields, ...planned } = read(caller, visit, config);
      return { visit, planned: applyToAllGroup ? planned : { ...planned, fields } };
    });
    for (const { visit, planned } of changes) change(caller, visit, planned, day, 'single');
    return true;
  }),
  deleteVmVisit: answer(({ visitViewId, day, target, applyToAllGroup }: Deletion, caller) => {
    const visit = findOwn(caller, visitViewId, day);
    // findOwn checks the day only for recurring visits; a visit that happens once must match it
    // here as well.
    checkDay(visit, day);
    for (const one of findMeant(caller, visit, day, applyToAllGroup)) {
      // Only what is left is handed on: the days before this one for 'upcoming', otherwise all
      // days but this one.
      keepRest(caller.building, visitorVisits, one, findRest(one, day, target));
    }
    // The answer shows the visit as it was before the deletion.
    return describeVisit(caller, visit);
  }),
  setVmVisitStatus: answer(({ visitViewId, day, status = null }: Status, caller) => {
    const { building } = caller;
    const visit = findVisit(caller, visitViewId);
    checkDay(visit, day);
    // Days are compared as text, which works for dates written year first. Today is allowed,
    // tomorrow isn't.
    if (day > todayIn(building, visit.condoId)) throw refusal('FORBIDDEN', 'That day is yet to come');
    const _id = visitorStatusId(visitViewId, day);
    const before = building.get(visitorStatuses, _id);
    // The earlier status must be read before the put below overwrites it. Sending 'checkedIn'
    // twice tells the host once.
    if (status === 'checkedIn' && before?.status !== status) announceArrival(caller, visit, day);
    return describeStatus(
      building.put(visitorStatuses, { _id, visitViewId, day, status, source: null, createdAt: new Date() }),
    );
  }),
  getVmVisitStatus: answerWith(
    'visitorManagement.see',
    ({ condoId, day, visitViewIds }: { condoId: string; day: string; visitViewIds: string[] }, { building }) =>
      visitViewIds.flatMap((visitViewId) => {
        const status = building.get(visitorStatuses, visitorStatusId(visitViewId, day));
        // Visits of another building, visits that are gone and days without a status are left out,
        // so the answer may be shorter than the list asked for.
        return status && building.get(visitorVisits, visitViewId)?.condoId === condoId ? describeStatus(status) : [];
      }),
  ),
  vmVisitStatusList: answerWith('visitorManagement.see', ({ condoId, searchBy, ...page }: Statuses, { building }) => {
    const { status, startDate, endDate, selfCheckIn } = searchBy;
    // Without selfCheckIn the source is compared with itself and everything passes; true keeps
    // statuses that have a source, false those that have none. The start and end dates are both
    // included, and either may be missing.
    const found = building
      .list(visitorStatuses)
      .filter((one) => one.status === status && (selfCheckIn ?? Boolean(one.source)) === Boolean(one.source))
      .filter(({ day }) => (!startDate || day >= startDate) && (!endDate || day <= endDate))
      .filter(({ visitViewId, day }) => {
        const visit = building.get(visitorVisits, visitViewId);
        // A status can outlast its day, for instance when the visit was replanned, so it counts
        // only while the visit still takes place then.
        return visit?.condoId === condoId && daysOf(visit).includes(day);
      });
    return pageOf(['visitor statuses', condoId, searchBy], found.map(describeStatus), page);
  }),
};
export default feature;
