import type { CreateVisitInput } from '../../../src/graphql/generated/schema.ts';
import { type Building, type Row, table } from '../building.mts';
import { condosWith, todayIn } from '../condos.mts';
import { files } from '../files.mts';
import { idOf } from '../ids.mts';
import { toPlain } from '../people.mts';
import { pictureOf } from '../pictures.mts';
import type { Schedule } from '../schedules.mts';
import { guestSettingsOf } from './guestSettings.mts';
import { hostsIn, notePastDays, outsiders, pickHost, planVisits } from './visitExamples.mts';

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
  /** Nothing is known of them any more; their visits remain. */
  deletedAt?: Date;
}

/** Under what a guest is looked for. */
export const searchNameOf = ({ firstname, lastname, company, email }: Guest) =>
  toPlain([`${firstname} ${lastname}`, company, email].join(' '));

type Details = Omit<CreateVisitInput, 'day' | 'arrivalTime' | 'departureTime' | 'recurrence'>;

export interface GuestVisit extends Schedule, Details {
  condoId: string;
  createdBy: string;
  createdAt: Date;
}

/** How a visit went on one of its days. */
interface GuestVisitStatus extends Row {
  visitId: string;
  day: string;
  status: string;
}
export const visitStatusId = (visitId: string, day: string) => `${visitId}_${day}`;

/** This book begins in the middle of the list, so that a building with both books shows other people. */
const people = [...outsiders.slice(25), ...outsiders.slice(0, 25)];

/** Few have given a photo. Their faces are those of people in buildings that know no guests. */
const faces = new Map([
  ['Ida', 'Freya Sigurðardóttir'],
  ['Malik', 'Ibrahim Sesay'],
  ['Hanna', 'Hana Novotná'],
]);
const photoOf = (firstname: string) => (faces.has(firstname) ? idOf(`photo of guest ${firstname}`) : null);
files.bring(() =>
  [...faces].flatMap(([firstname, face]) => {
    const picture = pictureOf(photoOf(firstname) ?? '', 'people', face);
    return picture ? { ...picture, name: `${firstname}.webp` } : [];
  }),
);

/** The place of the guest who has asked to be forgotten, and comes today. */
const forgotten = 6;

const createGuests = (building: Building): Guest[] =>
  condosWith(building, 'guest').flatMap((condoId) =>
    people.map(({ countryCode, dialNumber, ...person }, place) => {
      const guest = {
        ...person,
        _id: idOf(`guest ${person.email} ${condoId}`),
        condoId,
        guestType: place % 5 === 2 ? 'supplier' : 'external',
        avatarFileId: photoOf(person.firstname),
        phone: place % 4 === 3 ? null : { countryCode, dialNumber },
        createdAt: new Date(Date.now() - place * 86_400_000),
      };
      if (place !== forgotten) return guest;
      const nothing = { firstname: '', lastname: '', company: null, email: null, phone: null, language: null };
      return { ...guest, ...nothing, deletedAt: new Date() };
    }),
  );

export const guests = table(createGuests);

const reasons = ['Meeting', 'Interview', 'Maintenance', 'Workshop', null];

const createVisits = (building: Building): GuestVisit[] =>
  condosWith(building, 'guest').flatMap((condoId) => {
    const hosts = hostsIn(building, condoId);
    const today = todayIn(building, condoId);
    const papers = guestSettingsOf(building, condoId).documents.filter(({ mandatory }) => mandatory);
    // Not those whom somebody has saved before the visits were first asked for.
    const invited = createGuests(building).filter((guest) => guest.condoId === condoId);
    return invited.flatMap(({ _id: guestId }, place) =>
      planVisits(place, today).map((times, turn) => {
        const host = pickHost(hosts, place);
        const parks = place % 6 === 1;
        return {
          ...times,
          _id: idOf(`visit ${turn} ${guestId}`),
          condoId,
          guestId,
          invitedBy: host,
          reason: reasons[place % reasons.length],
          commentForReception: place % 7 === 0 ? 'Please call me when they are here.' : null,
          parking: parks,
          licensePlate: parks ? `BL${10 + place} ANE` : null,
          lunch: place % 4 === 0,
          documents: papers.map(({ attachment }) => attachment.fileId),
          createdBy: host,
          createdAt: new Date(),
        };
      }),
    );
  });

export const guestVisits = table(createVisits);

export const guestVisitStatuses = table<GuestVisitStatus>((building) =>
  building.list(guestVisits).flatMap((visit) =>
    notePastDays(visit, todayIn(building, visit.condoId)).map(({ day, status }) => ({
      _id: visitStatusId(visit._id, day),
      visitId: visit._id,
      day,
      status,
    })),
  ),
);
