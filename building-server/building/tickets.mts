/*
 * Holds the tickets of the request centre and the log of what was done to them. Each building with
 * a request centre starts with three example tickets, and the log starts with one submission per
 * ticket, read from the ticket table so that ids, declarer and time agree. Later changes are added
 * through one function that sets their id and time itself.
 */
import type { RequestCenterLocationInput } from '../../src/graphql/generated/schema.ts';
import type { Attachment } from './attachments.mts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf, newId } from './ids.mts';
import { peopleIn } from './people.mts';
import { categoryId } from './requestSettings.mts';

export interface Ticket extends Row {
  condoId: string;
  /** Its number. */
  count: number;
  title: string;
  description: string;
  declarerId: string;
  categoryId: string;
  subCategoryId: string | null;
  priorityId: string;
  statusValue: number;
  assigneesIds: string[];
  /** `all` stands for everybody. */
  watchersIds: string[];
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
  targetId: string;
  userId: string;
  action: string;
  /**
   * Left out where there is no earlier value to tell, as in a submission.
   */
  from?: unknown;
  to?: unknown;
  createdAt: Date;
}

const examples = [
  { title: 'The meeting room on the second floor is cold', category: 'Heating' },
  { title: 'A lamp flickers by the lift', category: 'Lighting' },
  { title: 'Coffee on the carpet', category: 'Cleaning' },
];

const createTickets = (building: Building): Ticket[] =>
  condosWith(building, 'requestCenter').flatMap((condoId) => {
    const people = peopleIn(building, condoId);
    return examples.map(({ title, category }, index) => {
      // The examples are 5, 35 and 65 hours old, so the first one is the newest.
      const createdAt = new Date(Date.now() - (index * 30 + 5) * 3_600_000);
      // With fewer than three people in the building, the later examples have an empty declarer.
      const declarerId = people[index]?._id ?? '';
      return {
        _id: idOf(`ticket ${condoId} ${index}`),
        condoId,
        count: 100 + index,
        title,
        description: '',
        declarerId,
        categoryId: categoryId(category, condoId),
        subCategoryId: null,
        priorityId: idOf(`priority ${index % 2}`),
        statusValue: index + 1,
        assigneesIds: [],
        watchersIds: [],
        location: null,
        locationText: '',
        interventionConsent: null,
        attachments: [],
        createdAt,
        updatedAt: createdAt,
        updatedById: declarerId,
      };
    });
  });
export const tickets = table(createTickets);

export const ticketChanges = table<TicketChange>((building) =>
  building.list(tickets).map(({ _id, declarerId, createdAt }) => ({
    _id: idOf(`submission of ${_id}`),
    targetId: _id,
    userId: declarerId,
    action: 'REQUEST_SUBMITTED',
    createdAt,
  })),
);

/**
 * Callers can't pass an id or a time. Each call gets a new id, so two equal changes stay two rows.
 */
export const noteChange = (building: Building, change: Omit<TicketChange, '_id' | 'createdAt'>) =>
  building.put(ticketChanges, { ...change, _id: newId(), createdAt: new Date() });
