import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { dayAfter, today } from './days.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';
import { createSchedule, type Schedule, weeklyFrom } from './schedules.mts';

interface FieldValue {
  fieldId: string;
  value: string;
}

/** Somebody in the building's book of visitors. */
export interface Visitor extends Row {
  condoId: string;
  fields: FieldValue[];
  createdBy: string;
  createdAt: Date;
}
export const fieldOf = ({ fields }: Visitor, name: string) =>
  fields.find(({ fieldId }) => fieldId === name)?.value ?? '';

/** Under what a visitor is looked for: the names together, then all that is known. */
export const searchNameOf = ({ fields }: Visitor) => fields.map(({ value }) => value).join(' ');

export interface VisitorVisit extends Schedule {
  condoId: string;
  visitorId: string;
  hostId: string;
  possibleHostId: string | null;
  /** What the visits of several visitors at once have in common. */
  groupVisitId: string | null;
  fields: FieldValue[];
  createdBy: string;
  createdAt: Date;
}

/** Whether a visitor has come on a day, or left. */
export interface VisitorStatus extends Row {
  visitViewId: string;
  day: string;
  status: string | null;
  /** Where it was noted; nothing for the application. */
  source: string | null;
  createdAt: Date;
}
/** The application finds a status in its cache by this id. */
export const visitorStatusId = (visitViewId: string, day: string) => `${visitViewId}_${day}`;

const people = [
  { firstName: 'Nadia', lastName: 'Rahman', email: 'nadia@visitors.test' },
  { firstName: 'Oskar', lastName: 'Lind', email: 'oskar@visitors.test' },
  { firstName: 'Chiara', lastName: 'Moretti', email: 'chiara@visitors.test' },
  { firstName: 'Kenji', lastName: 'Mori', email: 'kenji@visitors.test' },
];

export const visitors = table<Visitor>((building) =>
  condosWith(building, 'visitorManagement').flatMap((condoId) =>
    people.map((person) => ({
      _id: idOf(`visitor ${person.email} ${condoId}`),
      condoId,
      fields: Object.entries(person).map(([fieldId, value]) => ({ fieldId, value })),
      createdBy: peopleIn(building, condoId).find(({ role }) => role === 'occupant')?._id ?? '',
      createdAt: new Date(),
    })),
  ),
);

/** Nadia is here today, Oskar comes every week, and the other two come together tomorrow. */
const createVisits = (building: Building): VisitorVisit[] =>
  building.list(visitors).map(({ _id: visitorId, condoId, createdBy, createdAt }, index) => {
    const place = index % people.length;
    const day = dayAfter(today(), Math.min(place, 2) % 2);
    return {
      ...createSchedule({
        day,
        arrivalTime: '14:00',
        departureTime: '15:00',
        recurrence: place === 1 ? weeklyFrom(day, 42) : null,
      }),
      _id: idOf(`view ${visitorId}`),
      condoId,
      visitorId,
      hostId: createdBy,
      possibleHostId: null,
      groupVisitId: place > 1 ? idOf(`group visit ${condoId}`) : null,
      fields: [],
      createdBy,
      createdAt,
    };
  });
export const visitorVisits = table(createVisits);

export const visitorStatuses = table<VisitorStatus>((building) =>
  building
    .list(visitorVisits)
    .filter(({ startDate, groupVisitId }) => startDate === today() && !groupVisitId)
    .map(({ _id: visitViewId, startDate: day }) => ({
      _id: visitorStatusId(visitViewId, day),
      visitViewId,
      day,
      status: 'checkedIn',
      source: 'kiosk',
      createdAt: new Date(),
    })),
);
