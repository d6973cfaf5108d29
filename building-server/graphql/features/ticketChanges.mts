/*
 * Creates tickets and changes their details, assignees and status. Creating needs the right in the
 * building, while each change first gets its ticket from findManagedTicket and then goes through
 * changeTicket. New tickets are announced to managers, changes of status to followers; the other
 * changes send no notice from here.
 */
import type {
  RequestCenterTicketInput,
  RequestCenterTicketUpdateInput,
} from '../../../src/graphql/generated/schema.ts';
import { idOf, newId } from '../../building/ids.mts';
import { noteChange, type Ticket, tickets } from '../../building/requests/tickets.mts';
import { checkRight } from '../../building/rights.mts';
import { refusal } from '../caller.mts';
import { describeFiles } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { changeTicket } from '../ticketHistory.mts';
import {
  describeTicket,
  findCategory,
  findManagedTicket,
  findStatus,
  notifyFollowers,
  notifyManagers,
} from '../tickets.mts';

/** Where each status can lead. */
const nextStatuses: Record<number, number[]> = { 1: [2, 3, 4, 5], 2: [3, 4, 5], 3: [2, 4, 5], 4: [2, 5], 5: [2, 4] };

const feature: Feature = {
  createRequestTicket: answer(({ ticketData }: { ticketData: RequestCenterTicketInput }, caller) => {
    const { building, user } = caller;
    const { condoId, categoryId, priorityId, attachments, ...given } = ticketData;
    checkRight(caller, condoId, 'requestCenter.create');
    // An unknown category has no building and so fails the same comparison as one from elsewhere.
    if (findCategory(building, categoryId)?.condoId !== condoId) throw refusal('BAD_REQUEST', 'No such category');
    const now = new Date();
    // The number is one above the highest so far, counted over the tickets of all buildings. The
    // 99 makes the first ticket 100; if the highest is 104, the next is 105. A new ticket starts
    // in status 1 with nobody assigned.
    const ticket: Ticket = {
      _id: newId(),
      condoId,
      count: Math.max(99, ...building.list(tickets).map(({ count }) => count)) + 1,
      title: given.title,
      description: given.description ?? '',
      declarerId: user._id,
      categoryId,
      subCategoryId: given.subCategoryId ?? null,
      priorityId: priorityId ?? idOf('priority 0'),
      statusValue: 1,
      assigneesIds: [],
      watchersIds: [],
      location: given.location ?? null,
      locationText: given.locationText ?? '',
      interventionConsent: given.interventionConsent ?? null,
      attachments: describeFiles(building, 'incident', attachments),
      createdAt: now,
      updatedAt: now,
      updatedById: user._id,
    };
    // The ticket is stored before its first history entry and the notice that refer to it.
    building.put(tickets, ticket);
    noteChange(building, { targetId: ticket._id, userId: user._id, action: 'REQUEST_SUBMITTED' });
    notifyManagers(caller, ticket);
    return describeTicket(caller, ticket);
  }),
  updateRequestTicket: answer(({ ticketData }: { ticketData: RequestCenterTicketUpdateInput }, caller) => {
    const { _id, location, ...changes } = ticketData as Partial<Ticket> & { _id: string };
    // Three cases: a location left out gives false, which spreads to nothing and keeps the old
    // one; null or one without a building clears it; any other replaces it.
    const place = location !== undefined && { location: location?.buildingId ? location : null };
    return describeTicket(caller, changeTicket(caller, findManagedTicket(caller, _id), { ...changes, ...place }));
  }),
  updateRequestTicketAssignees: answer(({ ticketId, userIds }: { ticketId: string; userIds: string[] }, caller) =>
    describeTicket(caller, changeTicket(caller, findManagedTicket(caller, ticketId), { assigneesIds: userIds })),
  ),
  changeRequestTicketStatus: answer(({ ticketId, statusValue }: { ticketId: string; statusValue: number }, caller) => {
    const ticket = findManagedTicket(caller, ticketId);
    // From 4, for example, only 2 and 5 can follow. No status leads to itself or back to 1, and
    // one that isn't in the table leads nowhere.
    if (!nextStatuses[ticket.statusValue]?.includes(statusValue)) throw refusal('BAD_REQUEST', 'Not from here');
    const changed = changeTicket(caller, ticket, { statusValue });
    // The notice uses the changed ticket and the English label of the new status.
    notifyFollowers(caller, changed, `${changed.title}: ${findStatus(statusValue)?.labels.en}`);
    return describeTicket(caller, changed);
  }),
};
export default feature;
