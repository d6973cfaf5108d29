import {
  CreateVmVisitDocument,
  GetSingleVisitDocument,
  UpdateVmGroupVisitDocument,
  UpdateVmVisitDocument,
  type UpdateVmVisitMutation,
} from '~/graphql';
import type { UpdateVmVisitsInput, VmVisitUpdateOperationEnum, VmVisitVisitorInput } from '~/graphql/generated/schema';
import { ApolloClient } from '~/server/graphql';
import type { VisitOccurrence } from '../visitOccurrences';

/** What the server made of a visit. `newEvent` is there when a day has become a visit of its own. */
export type VisitAnswer = Partial<NonNullable<UpdateVmVisitMutation['updateVmVisit']>>;

interface Sent {
  condoId: string;
  config: UpdateVmVisitsInput;
  /** Whom a new visit is for. */
  visitor: VmVisitVisitorInput;
  /** What is changed. */
  visitView?: VisitOccurrence;
}

const create = async ({ condoId, config, visitor }: Sent): Promise<VisitAnswer> => {
  const variables = { condoId, config: { ...config, visitor } };
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateVmVisitDocument, variables });
  if (!data?.createEvent) throw new Error('No visit was created');
  return { event: data.createEvent };
};

const change =
  (target: VmVisitUpdateOperationEnum) =>
  async ({ visitView, config }: Sent): Promise<VisitAnswer> => {
    const variables = { visitViewId: visitView?._id ?? '', config, target };
    const { data } = await ApolloClient.Client.mutate({ mutation: UpdateVmVisitDocument, variables });
    if (!data?.updateVmVisit) throw new Error('The visit was not changed');
    return data.updateVmVisit;
  };

/** The server only says whether it has changed the group: the visit itself is read again. */
const changeGroup =
  (applyToAllGroup: boolean) =>
  async ({ condoId, visitView, config }: Sent): Promise<VisitAnswer> => {
    if (!visitView?.visit) throw new Error('There is no visit to change');
    const { _id: visitViewId, visit } = visitView;
    const { recurrence, ...planned } = config; // a group comes once
    const variables = { visitViewId, config: { ...planned, applyToAllGroup } };
    const { data } = await ApolloClient.Client.mutate({ mutation: UpdateVmGroupVisitDocument, variables });
    if (!data?.updateVmGroupVisit) throw new Error('The group was not changed');

    const query = { query: GetSingleVisitDocument, variables: { condoId, visitViewId } };
    const read = await ApolloClient.Client.query({ ...query, fetchPolicy: 'network-only' }).catch(() => undefined);
    if (read?.data?.visit) return { event: read.data.visit };
    const { day: startDate, arrivalTime: startTime, departureTime: endTime } = config;
    return { event: { ...visitView, visit: { ...visit, startDate, startTime, endTime } } };
  };

interface Way {
  send: (sent: Sent) => Promise<VisitAnswer>;
  /** "form": it closes itself with all modals. "opener": whoever opened it does, once it has the answer. */
  closedBy: 'form' | 'opener';
  /** Who tells that it was done: "home" is what lies under the modals, "opener" whoever waits for the answer. */
  toldBy: 'home' | 'opener';
}

/** One visit, six ways to save it. */
const ways = {
  newVisit: { send: create, closedBy: 'form', toldBy: 'home' },
  newVisitForOpener: { send: create, closedBy: 'opener', toldBy: 'opener' },
  oneDay: { send: change('single'), closedBy: 'form', toldBy: 'opener' },
  fromDayOn: { send: change('upcoming'), closedBy: 'form', toldBy: 'opener' },
  oneOfGroup: { send: changeGroup(false), closedBy: 'form', toldBy: 'opener' },
  wholeGroup: { send: changeGroup(true), closedBy: 'form', toldBy: 'opener' },
} satisfies Record<string, Way>;

interface Meant {
  isNew: boolean;
  hasOpener: boolean;
  isSingleVisit: boolean;
  isGroupVisit: boolean;
  applyToAllGroup: boolean;
}

export const findWay = ({ isNew, hasOpener, isSingleVisit, isGroupVisit, applyToAllGroup }: Meant): Way => {
  if (isNew) return hasOpener ? ways.newVisitForOpener : ways.newVisit;
  if (isGroupVisit) return applyToAllGroup ? ways.wholeGroup : ways.oneOfGroup;
  return isSingleVisit ? ways.oneDay : ways.fromDayOn;
};
