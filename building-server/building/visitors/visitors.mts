import { type Building, type Row, table } from '../building.mts';
import { condosWith, todayIn } from '../condos.mts';
import { idOf } from '../ids.mts';
import type { Schedule } from '../schedules.mts';
import { hostsIn, isInGroup, notePastDays, outsiders, pickHost, planVisits } from './visitExamples.mts';
import { visitorSettingsOf } from './visitorSettings.mts';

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

/** A name as the application writes it when it looks for somebody. */
export const toSearchName = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/\\|\p{M}/gu, '')
    .replace(/[^a-z0-9 ]\(\)/, '')
    .replace(/[\])}[{(*?+]/g, '')
    .replace(/\s+/g, ' ');

export const searchNameOf = (visitor: Visitor) =>
  toSearchName(['firstName', 'lastName', 'email', 'company'].map((name) => fieldOf(visitor, name)).join(' '));

/** What one visitor has of a visit. */
export interface VisitorVisit extends Schedule {
  /** The visit itself, one for all who come together until something is changed for one of them. */
  visitId: string;
  condoId: string;
  visitorId: string;
  hostId: string;
  possibleHostId: string | null;
  /** What the visits of several visitors at once have in common, also when they have come to differ. */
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
  /** Where it was noted: "kiosk" by the visitor at the entrance, nothing by people in the application. */
  source: string | null;
  createdAt: Date;
}
/** The application finds a status in its cache by this id. */
export const visitorStatusId = (visitViewId: string, day: string) => `${visitViewId}_${day}`;

type Field = ReturnType<typeof visitorSettingsOf>['visitorFields'][number];

/** A value for each field that a building asks for; `written` are those of text. */
const fillIn = (fields: Field[], written: Record<string, string | null>, text = '') =>
  fields
    .filter(({ isEnabled }) => isEnabled)
    .map(({ _id, fieldType, values, isMandatory }) => {
      const usual = { boolean: 'no', language: 'fr', select: values[0] }[fieldType as string];
      return { fieldId: _id, value: written[_id] ?? usual ?? (isMandatory ? text : '') };
    });

const visitorId = (condoId: string, email = '') => idOf(`visitor ${email} ${condoId}`);

const createVisitors = (building: Building): Visitor[] =>
  condosWith(building, 'visitorManagement').flatMap((condoId) => {
    const hosts = hostsIn(building, condoId);
    const { visitorFields } = visitorSettingsOf(condoId);
    return outsiders.map(({ firstname: firstName, lastname: lastName, countryCode, dialNumber, ...person }, place) => {
      const phone = place % 4 === 3 ? '' : `${countryCode}~${dialNumber}`;
      return {
        _id: visitorId(condoId, person.email),
        condoId,
        fields: fillIn(visitorFields, { ...person, firstName, lastName, phone }),
        createdBy: pickHost(hosts, place),
        createdAt: new Date(Date.now() - place * 86_400_000),
      };
    });
  });

export const visitors = table(createVisitors);

const subjects = ['Réunion de chantier', 'Entretien', 'Livraison', 'Visite des locaux'];

const createVisits = (building: Building): VisitorVisit[] =>
  condosWith(building, 'visitorManagement').flatMap((condoId) => {
    const hosts = hostsIn(building, condoId);
    const today = todayIn(building, condoId);
    const { visitsFields } = visitorSettingsOf(condoId);
    // Not those whom somebody has saved before the visits were first asked for.
    const expected = createVisitors(building).filter((visitor) => visitor.condoId === condoId);
    return expected.flatMap((visitor, place) =>
      planVisits(place, today).map((times, turn) => {
        const _id = idOf(`view ${turn} ${visitor._id}`);
        const groupVisitId = turn === 0 && isInGroup(place) ? idOf(`group visit ${condoId}`) : null;
        const shared = groupVisitId ? 0 : place; // what is said of a group is the same for all
        const hostId = pickHost(hosts, shared);
        return {
          ...times,
          _id,
          visitId: idOf(`visit of ${groupVisitId ?? _id}`),
          condoId,
          visitorId: visitor._id,
          hostId,
          possibleHostId: (shared % 4 === 1 && hosts.find((host) => host !== hostId)) || null,
          groupVisitId,
          fields: fillIn(visitsFields, {}, subjects[shared % subjects.length]),
          createdBy: hostId,
          createdAt: new Date(),
        };
      }),
    );
  });
export const visitorVisits = table(createVisits);

/** Whoever stayed away has no row. One visitor has come today. */
export const visitorStatuses = table<VisitorStatus>((building) =>
  building.list(visitorVisits).flatMap((visit) => {
    const today = todayIn(building, visit.condoId);
    const isHere = visit.startDate === today && visit.visitorId === visitorId(visit.condoId, outsiders[0]?.email);
    const noted = notePastDays(visit, today).filter(({ status }) => status !== 'notShown');
    return [...noted, ...(isHere ? [{ day: today, status: 'checkedIn' }] : [])].map(({ day, status }, place) => ({
      _id: visitorStatusId(visit._id, day),
      visitViewId: visit._id,
      day,
      status,
      source: status === 'checkedIn' && place % 2 === 0 ? 'kiosk' : null,
      createdAt: new Date(),
    }));
  }),
);
