/*
 * Turns the ticket examples into tickets, their history and their comments, for each building that
 * has a request center. writeTickets makes the three together, so that they agree on ids, people
 * and times; the tables of tickets and changes and the comments of another module then each take
 * their part of the result. What is done to a ticket later is added by noteChange. Occupants,
 * managers and wings are dealt out by index, starting over at the end of each list.
 */
import type { RequestCenterLocationInput } from '../../../src/graphql/generated/schema.ts';
import type { Attachment } from '../attachments.mts';
import { type Building, once, type Row, table } from '../building.mts';
import { type Comment, comments } from '../comments.mts';
import { condosWith } from '../condos.mts';
import { byDaylight } from '../days.mts';
import { attachExamples } from '../examples.mts';
import { idOf, newId } from '../ids.mts';
import { managersIn, peopleIn } from '../people.mts';
import { floors, wingsIn } from '../places.mts';
import { categoryId, requestStatuses } from './requestSettings.mts';
import { ticketExamples } from './ticketExamples.mts';

export interface Ticket extends Row {
  condoId: string;
  /** Its number. */
  count: number;
  title: string;
  description: string;
  declarerId: string;
  categoryId: string;
  /**
   * Null in the examples, which name main categories only.
   */
  subCategoryId: string | null;
  priorityId: string;
  statusValue: number;
  assigneesIds: string[];
  /** `all` stands for everybody. */
  watchersIds: string[];
  /**
   * Null in the examples when no wing, or no floor of it, is found.
   */
  location: RequestCenterLocationInput | null;
  locationText: string;
  interventionConsent: boolean | null;
  attachments: Attachment[];
  createdAt: Date;
  updatedAt: Date;
  updatedById: string;
}

/** Something that was done to a ticket, with what it changed. */
export interface TicketChange extends Row {
  /**
   * The _id of the ticket.
   */
  targetId: string;
  userId: string;
  action: string;
  /**
   * The examples put whole entries of requestStatuses in `from` and `to`, not just their values.
   */
  from?: unknown;
  to?: unknown;
  createdAt: Date;
}

/** What a machine reports has no author among the people. */
const machineId = 'api_manager_user';

/**
 * In milliseconds.
 */
const hour = 3_600_000;
const examplesIn = (building: Building, condoId: string) =>
  // One building has a long list, the others what a small one has.
  condoId === condosWith(building, 'requestCenter')[0] ? ticketExamples : ticketExamples.slice(0, 6);

/**
 * What one example gives, before it is split over the tables.
 */
interface Written {
  ticket: Ticket;
  changes: TicketChange[];
  comments: Comment[];
}

const writeTickets = once((building): Written[] =>
  condosWith(building, 'requestCenter').flatMap((condoId) => {
    // Managers answer the example tickets but don't declare them.
    const people = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    const managers = managersIn(building, condoId);
    const parts = wingsIn(building, condoId);
    return examplesIn(building, condoId).map((example, index) => {
      const { title, description = '', category, status, priority = 0, isForEverybody, isByNobody } = example;
      const _id = idOf(`ticket ${condoId} ${index}`);
      // Five hours ago for the first, 22 for the second and 39 for the third, before byDaylight
      // adjusts the time.
      const createdAt = byDaylight(new Date(Date.now() - (index * 17 + 5) * hour));
      // With three occupants, the fifth example (index 4) goes to people[1]. An empty list makes
      // the index NaN, and the id ends up as an empty text.
      const declarerId = isByNobody ? machineId : (people[index % people.length]?._id ?? '');
      const managerId = managers[index % managers.length]?._id ?? '';
      const wing = parts[index % parts.length];
      const floor = building.find(floors, ({ wingId }) => wingId === wing?._id);
      // The id holds only the action and the ticket, so an action can occur just once in an
      // example's history.
      const change = (action: string, userId: string, date: Date, more = {}): TicketChange => ({
        _id: idOf(`${action} of ${_id}`),
        targetId: _id,
        userId,
        action,
        createdAt: date,
        ...more,
      });
      // The place sets both the id and the time: 0 is 10.8 minutes after the ticket, 1 is 21.6.
      // Notes come at half places, so the first one lands between those two, at 16.2 minutes.
      const say = (text: string, place: number, channel = 'public'): Comment => {
        // Notes are by managers even without a dash.
        const isAnswer = channel === 'internal' || text.startsWith('- ');
        const writtenAt = new Date(createdAt.getTime() + (place + 1) * 0.18 * hour);
        return {
          _id: idOf(`comment ${channel} ${place} ${_id}`),
          module: 'requestCenter',
          postId: _id,
          condoId,
          channel,
          authorId: isAnswer ? managerId : declarerId,
          text: text.replace(/^- /, ''),
          attachments: [],
          createdAt: writtenAt,
          updatedAt: writtenAt,
        };
      };
      const said = [
        ...(example.thread ?? []).map((text, place) => say(text, place)),
        ...(example.notes ?? []).map((text, place) => say(text, place + 0.5, 'internal')),
      ];
      // Six minutes after the ticket, and so before the first comment.
      const openedAt = new Date(createdAt.getTime() + 0.1 * hour);
      const statusOf = (value: number) => requestStatuses.find((one) => one.value === value);
      // Status 1 has no action, which leaves the submission as the only change. The other statuses
      // are reached from 1 in a single step, even 5. statusActions is declared further down, which
      // works as long as nothing calls writeTickets while this module is still loading.
      const action = statusActions[status];
      const updatedAt = said.map((comment) => comment.createdAt).at(-1) ?? (action ? openedAt : createdAt);
      return {
        ticket: {
          _id,
          condoId,
          count: 100 + index,
          title,
          description,
          declarerId,
          categoryId: categoryId(category, condoId),
          subCategoryId: null,
          priorityId: idOf(`priority ${priority}`),
          statusValue: status,
          assigneesIds: status === 2 ? [managerId] : [],
          watchersIds: isForEverybody ? ['all'] : [],
          location: wing && floor ? { buildingId: wing._id, floorId: floor._id } : null,
          locationText: wing ? '' : 'Ground floor',
          interventionConsent: null,
          attachments: attachExamples('incident', example),
          createdAt,
          updatedAt,
          updatedById: said.at(-1)?.authorId ?? (action ? managerId : declarerId),
        },
        changes: [
          change('REQUEST_SUBMITTED', declarerId, createdAt),
          ...(action ? [change(action, managerId, openedAt, { from: statusOf(1), to: statusOf(status) })] : []),
        ],
        comments: said,
      };
    });
  }),
);

export const tickets = table((building) => writeTickets(building).map(({ ticket }) => ticket));
export const ticketChanges = table((building) => writeTickets(building).flatMap(({ changes }) => changes));
// Comments have their table in another module, so these are handed over to it instead of getting a
// table here.
comments.bring((building) => writeTickets(building).flatMap((written) => written.comments));

/** What the history calls a step to each status. */
export const statusActions: Record<number, string | undefined> = {
  2: 'REQUEST_OPENED',
  3: 'REQUEST_PENDING',
  4: 'REQUEST_SOLVED',
  5: 'REQUEST_ARCHIVED',
};

/**
 * The change is spread first, so that the id and the date set here win. Unlike in the examples,
 * one action may be noted several times for a ticket, so the id isn't made from the action.
 */
export const noteChange = (building: Building, change: Omit<TicketChange, '_id' | 'createdAt'>) =>
  building.put(ticketChanges, { ...change, _id: newId(), createdAt: new Date() });
