/*
 * Describes tickets for answers and decides who may see, manage, answer and hear of them. Stored
 * tickets refer to people, categories and places by id, and `describeTicket` replaces these with
 * what the building holds under them. The checks build on one another, from `canManage` through
 * `canSee` to the two functions that find a ticket or throw. Notices start from a list of people
 * in the building, narrow it down and leave through `tell`.
 */
import type { RequestCenterLocationInput } from '../../src/graphql/generated/schema.ts';
import type { Building } from '../building/building.mts';
import { companies } from '../building/companies.mts';
import { findDeclarerPlace } from '../building/incidents/incidentPlaces.mts';
import { notify } from '../building/notifications.mts';
import { peopleIn, type User, users } from '../building/people.mts';
import { floors, spaces, wings } from '../building/places.mts';
import { requestCategories, requestPriorities, requestStatuses } from '../building/requests/requestSettings.mts';
import { type Ticket, tickets } from '../building/requests/tickets.mts';
import { hasRight, peopleWith } from '../building/rights.mts';
import { viewId, views } from '../building/views.mts';
import { type Caller, refusal } from './caller.mts';
import { findUser } from './describe.mts';

export const findCategory = (building: Building, id: string | null | undefined) => building.get(requestCategories, id);

export const findStatus = (value: number) => requestStatuses.find((status) => status.value === value);

/**
 * A null or undefined location comes back as it is. The `buildingId` is looked up among the wings,
 * and all three ids stay in the result beside the places they name.
 */
export const describeLocation = (building: Building, location: RequestCenterLocationInput | null | undefined) =>
  location && {
    ...location,
    // Left out or null: it is the same place.
    floorId: location.floorId ?? null,
    spaceId: location.spaceId ?? null,
    building: building.get(wings, location.buildingId),
    floor: building.get(floors, location.floorId),
    space: building.get(spaces, location.spaceId),
  };

export const describeTicket = ({ building, user }: Caller, ticket: Ticket) => {
  // The ids named here are kept out of `details`; `subCategoryId` and `watchersIds` are put back
  // by hand below.
  const { declarerId, categoryId, subCategoryId, priorityId, assigneesIds, watchersIds, ...details } = ticket;
  // The empty list makes `flatMap` drop an id without a user, so `watchers` can be shorter than
  // `watchersIds`.
  const find = (id: string) => findUser(building, id) ?? [];
  // The id of a view is made from ticket and user, so `lastView` is about this caller and differs
  // from reader to reader.
  const view = building.get(views, viewId(ticket._id, user._id));
  const company = building.get(users, declarerId)?.companyByCondo?.[ticket.condoId];
  return {
    ...details,
    declarer: findUser(building, declarerId),
    declarerResident: { porte: findDeclarerPlace(building, ticket.condoId, declarerId).room?.name },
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

const toManage = 'requestCenter.manageTickets';
const canManage = (caller: Caller, condoId: string) => hasRight(caller, condoId, toManage);

const tell = (caller: Caller, { _id: ticketId, condoId }: Ticket, people: User[], text: string) => {
  const ids = people.map(({ _id }) => _id);
  notify(caller, ids, { type: 'requestCenter', ticketId, condoId }, text);
};

/** Tells those concerned of an answer or a new status; of a note among managers only these. */
export const notifyFollowers = (caller: Caller, ticket: Ticket, text: string, isInternal = false) => {
  const { condoId, declarerId, assigneesIds, watchersIds } = ticket;
  const followers = [declarerId, ...assigneesIds, ...watchersIds];
  // The starting list is the limit: a follower who can't manage tickets gets no internal note, and
  // one outside the building gets nothing at all. With 'all' among the followers, everybody in the
  // starting list is told.
  const readers = isInternal ? peopleWith(caller.building, condoId, toManage) : peopleIn(caller.building, condoId);
  const concerned = readers.filter(({ _id }) => followers.includes(_id) || followers.includes('all'));
  tell(caller, ticket, concerned, text);
};

/** Tells those who deal with tickets of a new one. */
export const notifyManagers = (caller: Caller, ticket: Ticket) =>
  tell(caller, ticket, peopleWith(caller.building, ticket.condoId, toManage), ticket.title);

/** Those who deal with tickets see them all; the others see their own, and those that they follow. */
export const canSee = (caller: Caller, { condoId, declarerId, watchersIds }: Ticket) =>
  canManage(caller, condoId) ||
  (hasRight(caller, condoId, 'requestCenter.see') &&
    [declarerId, ...watchersIds].some((id) => ['all', caller.user._id].includes(id)));

export const findTicket = (caller: Caller, ticketId: string) => {
  const ticket = caller.building.get(tickets, ticketId);
  // A hidden ticket gets the same refusal as a missing one, so the answer doesn't tell that it
  // exists.
  if (!ticket || !canSee(caller, ticket)) throw refusal('NOT_FOUND', 'No such ticket');
  return ticket;
};

const archived = 5;

/** Only managers still write to an archived ticket. */
export const takesAnswers = (caller: Caller, { condoId, statusValue }: Ticket) =>
  canManage(caller, condoId) || statusValue !== archived;

export const findManagedTicket = (caller: Caller, ticketId: string) => {
  // The order decides the code: who can't see the ticket gets NOT_FOUND from here, and only who
  // sees it without managing it gets as far as FORBIDDEN.
  const ticket = findTicket(caller, ticketId);
  if (!canManage(caller, ticket.condoId)) throw refusal('FORBIDDEN', 'Not yours to deal with');
  return ticket;
};
