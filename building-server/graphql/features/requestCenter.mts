/*
 * Answers the ticket list of a building, a single ticket and the history of a ticket. Both lists
 * take the same path: filter what the building holds, sort it, describe each entry and hand the
 * whole result to pageOf, which cuts the page. Tickets pass canSee before they are listed, and a
 * history is read only after findTicket has accepted its ticket.
 */
import type {
  HistoryFilter,
  RequestCenterListOrderBy,
  RequestCenterTicketFilters,
} from '../../../src/graphql/generated/schema.ts';
import { newestFirst } from '../../building/days.mts';
import { toPlain } from '../../building/people.mts';
import { requestPriorities } from '../../building/requests/requestSettings.mts';
import { type Ticket, type TicketChange, ticketChanges, tickets } from '../../building/requests/tickets.mts';
import type { Caller } from '../caller.mts';
import { findUser } from '../describe.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { canSee, describeTicket, findTicket } from '../tickets.mts';

/**
 * The filters are joined by "and", the ids within one filter by "or". A list of ids that is absent
 * or empty lets every ticket through. With categoryIds of ['a'], a ticket is found if either its
 * category or its subcategory is 'a'.
 */
const isFound = ({ statusValue, text, ...ids }: RequestCenterTicketFilters, ticket: Ticket) => {
  const { categoryIds, priorityIds, assigneesIds, declarerIds, locationIds, floorIds } = ids;
  const isAmong = (wanted: string[] | null | undefined, ...held: (string | null | undefined)[]) =>
    !wanted?.length || held.some((id) => id && wanted.includes(id));
  return (
    toPlain(ticket.title).includes(toPlain(text ?? '')) &&
    (!statusValue || statusValue.includes(ticket.statusValue)) &&
    isAmong(categoryIds, ticket.categoryId, ticket.subCategoryId) &&
    isAmong(priorityIds, ticket.priorityId) &&
    isAmong(assigneesIds, ...ticket.assigneesIds) &&
    isAmong(declarerIds, ticket.declarerId) &&
    isAmong(locationIds, ticket.location?.buildingId) &&
    isAmong(floorIds, ticket.location?.floorId)
  );
};

/** What tickets are put in order by, the greatest first. */
const rankOf =
  ({ building }: Caller, field: string | undefined) =>
  (ticket: Ticket) => {
    // A ticket whose priority isn't found ranks as 0.
    if (field === 'priorityId') return building.get(requestPriorities, ticket.priorityId)?.value ?? 0;
    // Any field but these two, or none at all, means the time of creation.
    return (field === 'updatedAt' ? ticket.updatedAt : ticket.createdAt).getTime();
  };

/**
 * The old and the new value move under extraData, and the time becomes a number of milliseconds.
 */
const describeChange = ({ building }: Caller, { from, to, createdAt, ...change }: TicketChange) => ({
  ...change,
  user: findUser(building, change.userId),
  extraData: { from, to },
  createdAt: createdAt.getTime(),
});

interface Tickets {
  condoId: string;
  searchBy?: RequestCenterTicketFilters | null;
  orderBy?: RequestCenterListOrderBy | null;
  cursor?: string | null;
  pageSize: number;
}
interface History {
  condoId: string;
  searchBy?: HistoryFilter | null;
  cursor?: string | null;
  pageSize: number;
}

const feature: Feature = {
  requestCenterTicketList: answerWith(
    'requestCenter.see',
    ({ condoId, searchBy, orderBy, ...page }: Tickets, caller) => {
      // The field is settled once here; the sort then asks only for the rank of each ticket.
      const rank = rankOf(caller, orderBy?.field);
      const found = caller.building
        .list(tickets)
        .filter((ticket) => ticket.condoId === condoId && canSee(caller, ticket) && isFound(searchBy ?? {}, ticket))
        .sort((one, other) => rank(other) - rank(one))
        .map((ticket) => describeTicket(caller, ticket));
      return pageOf(['tickets', condoId, searchBy], found, page);
    },
  ),
  getRequestCenterTicket: answer(({ id }: { id: string }, caller) => describeTicket(caller, findTicket(caller, id))),
  historyList: answer(({ condoId, searchBy, ...page }: History, caller) => {
    // The changes are matched by the id of the ticket found, not by the one in the request, so
    // nothing is listed before the lookup has passed.
    const { _id } = findTicket(caller, searchBy?.targetId ?? '');
    const found = caller.building
      .list(ticketChanges)
      .filter(({ targetId }) => targetId === _id)
      .sort(newestFirst)
      .map((change) => describeChange(caller, change));
    return pageOf(['ticket history', condoId, searchBy], found, page);
  }),
};
export default feature;
