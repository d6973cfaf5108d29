/*
 * Sets up the guests of each building and one visit for each of them, and defines how the course
 * of a visit is recorded. The visits are made from the guests table, whose ids they carry, so a
 * change to the list of people changes both. How a visit went is kept apart by day, because a
 * weekly one has a single row but many days.
 */
import type { CreateVisitInput } from '../../src/graphql/generated/schema.ts';
import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { dayAfter, today } from './days.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';
import { createSchedule, type Schedule, weeklyFrom } from './schedules.mts';

/** Somebody from outside whom the occupants of a building invite. */
export interface Guest extends Row {
  condoId: string;
  guestType: string | null;
  firstname: string;
  lastname: string;
  company: string | null;
  email: string | null;
  phone: { countryCode: string; dialNumber: string } | null;
  language: string | null;
  avatarFileId?: string | null;
  createdAt: Date;
}

/**
 * The four fields left out are those that go into `createSchedule`; a visit has its times from
 * `Schedule` instead.
 */
type Details = Omit<CreateVisitInput, 'day' | 'arrivalTime' | 'departureTime' | 'recurrence'>;

export interface GuestVisit extends Schedule, Details {
  condoId: string;
  createdBy: string;
  createdAt: Date;
}

/** How a visit went on one of its days. */
export interface GuestVisitStatus extends Row {
  visitId: string;
  day: string;
  status: string;
}
/**
 * Holds the day as well, so each date of a repeated visit has its own status.
 */
export const visitStatusId = (visitId: string, day: string) => `${visitId}_${day}`;

/**
 * The third entry is the company; where it is missing, the default in `guests` makes it null.
 */
const people = [
  ['Ida', 'Berg', 'Berg & Daughters'],
  ['Malik', 'Traoré', 'Studio Sahel'],
  ['Hanna', 'Wójcik'],
];

export const guests = table<Guest>((building) =>
  condosWith(building, 'guest').flatMap((condoId) =>
    people.map(([firstname = '', lastname = '', company = null]) => ({
      _id: idOf(`guest ${lastname} ${condoId}`),
      condoId,
      guestType: 'external',
      firstname,
      lastname,
      company,
      email: `${firstname.toLowerCase()}@guests.test`,
      phone: { countryCode: '44', dialNumber: '7700900123' },
      language: 'en',
      createdAt: new Date(),
    })),
  ),
);

/** One each day from today on; the last guest comes every week. */
const createVisits = (building: Building): GuestVisit[] =>
  building.list(guests).map(({ _id: guestId, condoId }, index) => {
    // Each building adds three guests in a row, so the remainder starts again with each: today,
    // tomorrow and the day after.
    const day = dayAfter(today(), index % people.length);
    // The first person of the building both invites and creates the visit; an empty string when
    // there is nobody.
    const host = peopleIn(building, condoId)[0]?._id ?? '';
    const isWeekly = index % people.length === people.length - 1;
    // The schedule is spread first so that the id below has the last word. Parking compares the
    // whole `index`, not the remainder, so one visit among all buildings has it.
    return {
      ...createSchedule({
        day,
        arrivalTime: '10:00',
        departureTime: '11:30',
        recurrence: isWeekly ? weeklyFrom(day, 28) : null,
      }),
      _id: idOf(`visit ${guestId}`),
      condoId,
      guestId,
      invitedBy: host,
      reason: 'Meeting',
      parking: index === 1,
      licensePlate: index === 1 ? 'BL12 ANE' : null,
      createdBy: host,
      createdAt: new Date(),
    };
  });

export const guestVisits = table(createVisits);
export const guestVisitStatuses = table<GuestVisitStatus>();
