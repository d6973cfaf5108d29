/*
 * Applies a partial change to a ticket and notes the differences in category, priority, place,
 * status and people. The old ticket and the merged one are compared after their ids have been
 * looked up, so that the entries hold what the ids stand for. The merged ticket is stored last and
 * returned.
 */
import { isDeepStrictEqual } from 'node:util';
import { requestPriorities } from '../building/requests/requestSettings.mts';
import { noteChange, statusActions, type Ticket, tickets } from '../building/requests/tickets.mts';
import type { Caller } from './caller.mts';
import { findUser } from './describe.mts';
import { describeLocation, findCategory, findStatus } from './tickets.mts';

/** Changes a ticket, and writes into its history what became of what. */
export const changeTicket = ({ building, user }: Caller, before: Ticket, changes: Partial<Ticket>) => {
  // The time and the author of the update come after `changes`, so values for them in `changes`
  // have no effect.
  const after = { ...before, ...changes, updatedAt: new Date(), updatedById: user._id };
  const note = (action: string, from: unknown, to: unknown) =>
    noteChange(building, { targetId: before._id, userId: user._id, action, from, to });
  const noteThing = (action: string, find: (ticket: Ticket) => unknown) => {
    // Compared by content: `describeLocation` builds a new object at each call, so by reference an
    // unchanged place would count as a change.
    const [from, to] = [find(before), find(after)];
    if (!isDeepStrictEqual(from, to)) note(action, from, to);
  };
  /** Those who came and those who went have an entry each. */
  const notePeople = (added: string, removed: string, from: string[], to: string[]) => {
    const find = (ids: string[], others: string[]) =>
      ids.filter((id) => !others.includes(id)).map((id) => findUser(building, id) ?? id);
    // From [a, b] to [b, c], c came and a went, while b is in neither list. An id without a user
    // is noted as the bare id.
    const [came, went] = [find(to, from), find(from, to)];
    if (came.length > 0) note(added, [], came);
    if (went.length > 0) note(removed, went, []);
  };

  const subCategoryAction = after.subCategoryId ? 'SUB_CATEGORY_CHANGED' : 'SUB_CATEGORY_REMOVED';
  noteThing('CATEGORY_CHANGE', (ticket) => findCategory(building, ticket.categoryId));
  noteThing(subCategoryAction, (ticket) => findCategory(building, ticket.subCategoryId));
  noteThing('PRIORITY_CHANGE', (ticket) => building.get(requestPriorities, ticket.priorityId));
  noteThing('LOCATION_CHANGE', (ticket) => describeLocation(building, ticket.location));
  noteThing(statusActions[after.statusValue] ?? '', (ticket) => findStatus(ticket.statusValue));
  notePeople('ASSIGNEES_ADDED', 'ASSIGNEES_REMOVED', before.assigneesIds, after.assigneesIds);
  notePeople('WATCHERS_UPDATED', 'WATCHERS_REMOVED', before.watchersIds, after.watchersIds);
  return building.put(tickets, after);
};
