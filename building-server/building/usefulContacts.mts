/*
 * Holds the outside contacts of each building with their opening hours. Fixtures give their
 * buildings by name; creating the table turns those names into one place per matching building,
 * each with the fixture's hours. Dropping a contact from a building shortens that list of places,
 * and the contact itself goes with its last place.
 */
import { createHash } from 'node:crypto';
import { type Building, type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

interface Opening {
  /** From Sunday, 0. */
  dow: number;
  open: boolean;
  /**
   * Empty on a closed day.
   */
  openHours: { start: string; end: string }[];
}

/** Where somebody can be reached, and when. */
export interface ContactPlace {
  /** The building's id. */
  id: string;
  allDay: boolean;
  schedule: Opening[];
  alwaysOpen?: boolean;
}

/** Somebody outside whom the people of a building may need; `inChargeOf` is in English, and stands in other languages too. */
export interface UsefulContact extends Row {
  firstName: string;
  lastName: string;
  civility?: string | null;
  companyName?: string | null;
  inChargeOf: string;
  email?: string | null;
  phoneCode?: string | null;
  phone?: string | null;
  landLineCode?: string | null;
  landLine?: string | null;
  condos: ContactPlace[];
  isPvUser: boolean;
  /**
   * Admits a translation under any language suffix, such as inChargeOf-fr.
   */
  [inChargeOf: `inChargeOf-${string}`]: string;
}

/** Some servers have given ids of 24 hexadecimal digits. */
const longIdOf = (name: string) => createHash('sha256').update(name).digest('hex').slice(0, 24);

/**
 * The week runs from Monday here, so the number of days counts from Monday and Sunday comes last.
 * With 6, Monday to Saturday are open and the entry with dow 0 is closed; only 7 opens Sunday as
 * well.
 */
const openFrom = (start: string, end: string, days = 5): Opening[] =>
  [1, 2, 3, 4, 5, 6, 0].map((dow, index) => ({
    dow,
    open: index < days,
    openHours: index < days ? [{ start, end }] : [],
  }));

const task = (en: string, fr: string, it: string, es: string, de: string, pt: string) => ({
  inChargeOf: en,
  'inChargeOf-fr': fr,
  'inChargeOf-it': it,
  'inChargeOf-es': es,
  'inChargeOf-de': de,
  'inChargeOf-pt': pt,
});

type Fixture = Omit<UsefulContact, '_id' | 'condos' | 'isPvUser'> & {
  /**
   * Names of buildings, compared exactly; a name that no building has is passed over.
   */
  buildings: string[];
  opening: Omit<ContactPlace, 'id'>;
  hasLongId?: boolean;
};

const fixtures: Fixture[] = [
  {
    firstName: 'Piet',
    lastName: 'Achterberg',
    companyName: 'Achterberg & Daughters',
    ...task('Plumbing', 'Plomberie', 'Idraulica', 'Fontanería', 'Sanitär', 'Encanamento'),
    email: 'piet@achterberg.test',
    phoneCode: '44',
    phone: '7400123131',
    landLineCode: '44',
    landLine: '2079460131',
    buildings: ['Brightlane House', 'Canal Yard'],
    opening: { allDay: true, schedule: openFrom('08:00', '20:00') },
    hasLongId: true,
  },
  {
    firstName: 'Control',
    lastName: 'room',
    ...task('Security', 'Sécurité', 'Sicurezza', 'Seguridad', 'Sicherheit', 'Segurança'),
    phoneCode: '44',
    phone: '7400123999',
    buildings: ['Brightlane House', 'Showcase House', 'Weaver Court'],
    opening: { allDay: false, schedule: openFrom('00:00', '23:59', 7), alwaysOpen: true },
  },
  {
    firstName: 'Éléonore',
    lastName: 'Vasseur',
    companyName: 'Courant Clair',
    ...task('Electricity', 'Électricité', 'Elettricità', 'Electricidad', 'Strom', 'Eletricidade'),
    email: 'contact@courantclair.test',
    phoneCode: '33',
    phone: '612345678',
    buildings: ['Quai Lumière'],
    opening: { allDay: false, schedule: openFrom('07:30', '17:00', 6) },
  },
  {
    firstName: 'Winston',
    lastName: 'Amoah',
    companyName: 'Amoah Lifts',
    ...task('Lifts', 'Ascenseurs', 'Ascensori', 'Ascensores', 'Aufzüge', 'Elevadores'),
    landLineCode: '44',
    landLine: '2079460145',
    buildings: ['Brightlane House'],
    opening: { allDay: true, schedule: openFrom('09:00', '17:00') },
  },
];

export const usefulContacts = table<UsefulContact>((building) =>
  fixtures.map(({ buildings, opening, hasLongId, ...contact }) => {
    // The id comes from the name alone, so two contacts of the same name would share an id, and a
    // corrected name gives another one.
    const name = `${contact.firstName} ${contact.lastName}`;
    // A contact whose buildings are all absent is still listed, with no places. The places of one
    // contact share a single schedule array, since the spread copies only the outer object:
    // replace it rather than change it in place.
    return {
      ...contact,
      _id: hasLongId ? longIdOf(name) : idOf(name),
      isPvUser: false,
      condos: building
        .list(condos)
        .filter((condo) => buildings.includes(condo.name))
        .map(({ _id: id }) => ({ ...opening, id })),
    };
  }),
);

/** By the contact's id. A photo can come before its contact. */
export const contactPhotos = table<Row & { fileId: string }>();

/** Takes a contact out of a building; out of the last one, it is gone. */
export const dropContact = (building: Building, contact: UsefulContact, condoId: string) => {
  // Filtering makes a new list and leaves the contact passed in as it was. Of two places one
  // remains and is saved; of a single place nothing remains, and the row is removed.
  const places = contact.condos.filter(({ id }) => id !== condoId);
  if (places.length > 0) building.update(usefulContacts, contact._id, { condos: places });
  else building.remove(usefulContacts, contact._id);
};
