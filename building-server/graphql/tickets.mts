import type { RequestCenterLocationInput } from '../../src/graphql/generated/schema.ts';
import type { Building } from '../building/building.mts';
import { companies } from '../building/companies.mts';
import { notify } from '../building/notifications.mts';
import { users } from '../building/people.mts';
import { floors, spaces, wings } from '../building/places.mts';
import { requestCategories, requestPriorities, requestStatuses } from '../building/requestSettings.mts';
import { hasRight } from '../building/rights.mts';
import { type Ticket, tickets } from '../building/tickets.mts';
import { viewId, views } from '../building/views.mts';
import { type Caller, refusal } from './caller.mts';
import { findUser } from './describe.mts';

const place = { active: true, required: false, interventionConsent: false };

export const findCategory = (building: Building, id: string | null | undefined) => {
  const category = building.get(requestCategories, id);
  return category && { ...category, location: place, isSubCategoryMandatory: false };
};

export const findStatus = (value: number) => requestStatuses.find((status) => status.value === value);

export const describeLocation = (building: Building, location: RequestCenterLocationInput | null | undefined) =>
  location && {
    ...location,
    building: building.get(wings, location.buildingId),
    floor: building.get(floors, location.floorId),
    space: building.get(spaces, location.spaceId),
  };

export const describeTicket = ({ building, user }: Caller, ticket: Ticket) => {
  const { declarerId, categoryId, subCategoryId, priorityId, assigneesIds, watchersIds, ...details } = ticket;
  const find = (id: string) => findUser(building, id) ?? [];
  const view = building.get(views, viewId(ticket._id, user._id));
  const company = building.get(users, declarerId)?.companyByCondo?.[ticket.condoId];
  return {
    ...details,
    declarer: findUser(building, declarerId),
    declarerCompanyName: building.get(companies, company)?.name,
    category: findCategory(building, categoryId),
    subCategory: findCategory(building, subCategoryId),
    subCategoryId,
    priority: building.get(requestPriorities, priorityId),
    status: findStatus(ticket.statusValue),
    assignees: assigneesIds.flatMap(find),
    watchers: watchersIds.flatMap(find),
    watchersIds,
    location: describeLocation(building, ticket.location),
    createdAt: ticket.createdAt.getTime(),
    updatedAt: ticket.updatedAt.getTime(),
    lastView: view && { ...view, date: view.lastView.getTime(), lastView: view.lastView.getTime() },
  };
};

/** Tells those concerned of an answer or a new status. */
export const notifyFollowers = (caller: Caller, ticket: Ticket, text: string) => {
  const { _id: ticketId, condoId, declarerId, assigneesIds, watchersIds } = ticket;
  notify(caller, [declarerId, ...assigneesIds, ...watchersIds], { type: 'requestCenter', ticketId, condoId }, text);
};

const canManage = (caller: Caller, condoId: string) => hasRight(caller, condoId, 'requestCenter.manageTickets');

/** Those who deal with tickets see them all; the others see their own, and those that they follow. */
export const canSee = (caller: Caller, { condoId, declarerId, watchersIds }: Ticket) =>
  canManage(caller, condoId) ||
  (hasRight(caller, condoId, 'requestCenter.see') &&
    [declarerId, ...watchersIds].some((id) => ['all', caller.user._id].includes(id)));

export const findTicket = (caller: Caller, ticketId: string) => {
  const ticket = caller.building.get(tickets, ticketId);
  if (!ticket || !canSee(caller, ticket)) throw refusal('NOT_FOUND', 'No such ticket');
  return ticket;
};

export const findManagedTicket = (caller: Caller, ticketId: string) => {
  const ticket = findTicket(caller, ticketId);
  if (!canManage(caller, ticket.condoId)) throw refusal('FORBIDDEN', 'Not yours to deal with');
  return ticket;
};
