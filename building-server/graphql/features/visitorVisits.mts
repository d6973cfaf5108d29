import type {
  CreateVmVisitInput,
  UpdateVmGroupVisitsInput,
  UpdateVmVisitsInput,
  VmVisitDeleteOperationEnum,
  VmVisitStatusEnum,
  VmVisitUpdateOperationEnum,
  VmVisitViewStatusListInput,
} from '../../../src/graphql/generated/schema.ts';
import { newId } from '../../building/ids.mts';
import {
  beforeDay,
  changeVisit,
  createSchedule,
  daysOf,
  isInMonth,
  keepRest,
  withoutDay,
} from '../../building/schedules.mts';
import {
  type VisitorStatus,
  type VisitorVisit,
  visitorStatuses,
  visitorStatusId,
  visitors,
  visitorVisits,
} from '../../building/visitors.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { describeVisit, findOwnVisit, findVisit, keepVisitor } from '../visitorVisits.mts';

const visitsIn = ({ building }: Caller, condoId: string) =>
  building.list(visitorVisits).filter((visit) => visit.condoId === condoId);

const describeStatus = ({ createdAt, ...status }: VisitorStatus) => ({
  ...status,
  createdAt: createdAt.toISOString(),
});

const read = (config: UpdateVmVisitsInput) => {
  const { invitedBy, possibleHostId = null, fields, recurrence } = config;
  if (recurrence && recurrence.startDate === recurrence.endDate) {
    throw refusal('VM__VISIT_RECURRENCE_STARTDATE_SHOULD_NOT_BE_SAME_ENDDATE');
  }
  return { ...createSchedule(config), ...(invitedBy && { hostId: invitedBy }), possibleHostId, fields };
};

/** The visit, with those of the other visitors in its group if all are meant. */
const findGroup = (caller: Caller, visit: VisitorVisit, isForAll: boolean | null | undefined) =>
  isForAll && visit.groupVisitId
    ? visitsIn(caller, visit.condoId).filter(({ groupVisitId }) => groupVisitId === visit.groupVisitId)
    : [visit];

/** What stays as it is when one day is meant, or all from that day on. */
const findRest = (visit: VisitorVisit, day: string, target: string) =>
  target === 'upcoming' ? beforeDay(visit, day) : withoutDay(visit, day);

interface Update {
  visitViewId: string;
  config: UpdateVmVisitsInput;
  target: VmVisitUpdateOperationEnum;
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
  vmListOfVisits: answerWith(
    'visitorManagement.see',
    ({ condoId, year, month }: { condoId: string; year: number; month: number }, caller) => ({
      items: visitsIn(caller, condoId)
        .filter((visit) => isInMonth(visit, year, month))
        .map((visit) => describeVisit(caller, visit)),
    }),
  ),
  getVmVisitMyDay: answerWith('visitorManagement.see', ({ condoId, day }: { condoId: string; day: string }, caller) =>
    visitsIn(caller, condoId)
      .filter((visit) => visit.hostId === caller.user._id && daysOf(visit).includes(day))
      .sort((one, other) => one.startTime.localeCompare(other.startTime))
      .map((visit) => describeVisit(caller, visit)),
  ),
  getVmVisit: answer(({ visitViewId }: { visitViewId: string }, caller) =>
    describeVisit(caller, findVisit(caller, visitViewId)),
  ),
  createVmVisit: answerWith(
    'visitorManagement.see',
    ({ condoId, config }: { condoId: string; config: CreateVmVisitInput }, caller) => {
      const { building, user } = caller;
      const { visitorId, fields } = config.visitor;
      const known = building.get(visitors, visitorId);
      if (!known && !fields) throw refusal('BAD_REQUEST', 'Who comes?');
      const visitor = fields ? keepVisitor(caller, condoId, { ...known, fields }) : known;
      const visit = building.put(visitorVisits, {
        hostId: user._id,
        ...read(config),
        _id: newId(),
        condoId,
        visitorId: visitor?._id ?? '',
        groupVisitId: null,
        createdBy: user._id,
        createdAt: new Date(),
      });
      return describeVisit(caller, visit);
    },
  ),
  updateVmVisit: answer(({ visitViewId, config, target }: Update, caller) => {
    const visit = findOwnVisit(caller, visitViewId);
    const left = findRest(visit, config.day, target);
    const { rest, changed } = changeVisit(caller.building, visitorVisits, { ...visit, ...read(config) }, left);
    return {
      updatedDayVisit: rest && describeVisit(caller, changed),
      visit: describeVisit(caller, rest ?? changed),
    };
  }),
  updateVmGroupVisit: answer(
    ({ visitViewId, config }: { visitViewId: string; config: UpdateVmGroupVisitsInput }, caller) => {
      const { applyToAllGroup } = config;
      for (const visit of findGroup(caller, findOwnVisit(caller, visitViewId), applyToAllGroup)) {
        const changes = read(config);
        caller.building.put(visitorVisits, {
          ...visit,
          ...changes,
          fields: applyToAllGroup ? visit.fields : changes.fields,
        });
      }
      return true;
    },
  ),
  deleteVmVisit: answer(({ visitViewId, day, target, applyToAllGroup }: Deletion, caller) => {
    const visit = findOwnVisit(caller, visitViewId);
    for (const one of findGroup(caller, visit, applyToAllGroup)) {
      keepRest(caller.building, visitorVisits, one, findRest(one, day, target));
    }
    return describeVisit(caller, visit);
  }),
  setVmVisitStatus: answer(({ visitViewId, day, status = null }: Status, caller) => {
    findVisit(caller, visitViewId);
    const _id = visitorStatusId(visitViewId, day);
    const kept = { _id, visitViewId, day, status, source: null, createdAt: new Date() };
    return describeStatus(caller.building.put(visitorStatuses, kept));
  }),
  getVmVisitStatus: answerWith(
    'visitorManagement.see',
    ({ day, visitViewIds }: { condoId: string; day: string; visitViewIds: string[] }, { building }) =>
      visitViewIds.flatMap((visitViewId) => {
        const status = building.get(visitorStatuses, visitorStatusId(visitViewId, day));
        return status ? describeStatus(status) : [];
      }),
  ),
  vmVisitStatusList: answerWith('visitorManagement.see', ({ condoId, searchBy, ...page }: Statuses, caller) => {
    const { status, startDate, endDate, selfCheckIn } = searchBy;
    const found = caller.building
      .list(visitorStatuses)
      .filter(({ visitViewId }) => caller.building.get(visitorVisits, visitViewId)?.condoId === condoId)
      .filter((one) => one.status === status && (!selfCheckIn || one.source))
      .filter(({ day }) => (!startDate || day >= startDate) && (!endDate || day <= endDate));
    return pageOf(['visitor statuses', condoId, searchBy], found.map(describeStatus), page);
  }),
};
export default feature;
