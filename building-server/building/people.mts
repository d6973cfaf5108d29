import type { UserDocument } from '../../src/server/meteor/documents.ts';
import { type Building, table } from './building.mts';
import { companies } from './companies.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

export interface User extends UserDocument {
  emails: { address: string }[];
  profile: NonNullable<UserDocument['profile']>;
  condos: string[];
  /** Buildings that the user has asked to join, or is invited to. */
  pendings: string[];
  /** Those of the company that the user has named in place of a building. */
  companyPendings?: string[];
  civility?: string | null;
  language?: string;
  createdAt: Date;
}

interface Fixture extends Partial<User> {
  name: string;
  email?: string;
  /** The buildings by name, or the first ones of the region. */
  buildings: number | string[];
  /** Where somebody pending waits: at the first building unless told otherwise. */
  asksFor?: string[];
  /** Named in place of a building. */
  asksForCompany?: string;
  /** One that has a say in the matter; the others come to one by their place in the list. */
  company?: string;
  /** What a guest is there to show. */
  shows?: string;
}

/** Someone who hasn't chosen a password yet. */
export const invited = 'invited@brightlane.test';

type Guest = Fixture & Required<Pick<Fixture, 'email' | 'shows'>>;

const firstGuests: Guest[] = [
  {
    name: 'Olivia Bennett',
    email: 'occupant@brightlane.test',
    shows: 'an occupant of one building, for the everyday roads',
    role: 'occupant',
    buildings: 1,
  },
  {
    name: 'Théo Marchetti',
    email: 'traveller@brightlane.test',
    shows: 'an occupant of three buildings, with other clocks, currencies and companies',
    role: 'occupant',
    buildings: 3,
  },
  {
    name: 'Marion Keller',
    email: 'manager@brightlane.test',
    shows: 'a manager of four buildings, with all rights',
    role: 'manager',
    buildings: 4,
  },
  {
    name: 'Pablo Ibáñez',
    email: 'pending@brightlane.test',
    shows: 'an account that waits for its validation',
    buildings: 0,
    pending: true,
  },
  {
    name: 'Nora Lund',
    email: 'newcomer@brightlane.test',
    shows: 'an occupant in onboarding',
    role: 'occupant',
    buildings: 1,
    onboarding: { active: true, finished: false },
  },
  {
    name: 'Samir Haddou',
    email: 'colleague@brightlane.test',
    shows: "an occupant who may join the company's other buildings",
    role: 'occupant',
    buildings: 1,
    onboarding: { active: true, finished: true },
  },
  {
    name: 'Ines Vogel',
    email: invited,
    shows: 'an occupant without a password yet, whose invitation is in the mails',
    role: 'occupant',
    buildings: 0,
    asksFor: ['Brightlane House'],
  },
  {
    name: 'Greta Holm',
    email: 'everything@brightlane.test',
    shows: 'an occupant of a building that offers every module',
    role: 'occupant',
    buildings: ['Showcase House'],
  },
];

const laterGuests: Guest[] = [
  {
    name: 'Maya Fitzgerald',
    email: 'student@brightlane.test',
    shows: 'a student in a residence, with the activity feed and no company',
    role: 'occupant',
    buildings: ['Weaver Court'],
  },
  {
    name: 'Ruben Castellanos',
    email: 'coordinator@brightlane.test',
    shows: 'an occupant with more rights in London, and fewer in Lyon',
    role: 'occupant',
    buildings: ['Brightlane House', 'Quai Lumière'],
  },
  {
    name: 'Ingrid Falk',
    email: 'portfolio@brightlane.test',
    shows: 'a manager with the overview, also of all buildings at once',
    role: 'manager',
    buildings: ['Canal Yard', 'Weaver Court'],
  },
  {
    name: 'Leo Hartmann',
    email: 'assistant@brightlane.test',
    shows: 'a manager with a company, who may only look on in Manchester',
    role: 'manager',
    buildings: ['Brightlane House', 'Canal Yard'],
    company: 'Compagnie lyonnaise de thé et de café',
  },
];

/** Who can sign in, and what they are there to show. */
export const guests = [...firstGuests, ...laterGuests];
const guestIds = new Set(guests.map(({ email }) => idOf(email)));
export const isGuest = ({ _id }: { _id: string }) => guestIds.has(_id);

const neighbours = (role: 'occupant' | 'manager', names: string, building?: string): Fixture[] =>
  names
    .split(',')
    .map((name) => name.trim().replace(/\s+/g, ' '))
    .map((name, index) => ({ name, role, buildings: building ? [building] : 1 + (index % 3) }));

/** New people come last: the others keep their companies, and what they wrote. */
const fixtures: Fixture[] = [
  ...firstGuests,
  ...neighbours(
    'occupant',
    `Adaeze Okonkwo, Agnieszka Nowak, Aiko Yamamoto, Amélie Charpentier-Vandenbroucke, Amir Haddad, Ana Sofía Gutiérrez,
    Anjali Krishnamurthy, Ásta Ólafsdóttir, Bram de Vries, Camille Roussel, Chidi Eze, Chloé Fontaine, Daniel Osei,
    Elif Ağaoğlu, Emma Hughes, Fatoumata Diallo, Finn O'Sullivan, Giulia Bianchi, Hassan El Amrani, Ingrid Solberg,
    Jean-Baptiste de Montbel-Rochefontaine, João Pedro Albuquerque, Jürgen Schäfer, Kwame Mensah, Leilani Kealoha,
    Li Wei, Maria Papadopoulou, Mateo Fernández, Nguyễn Thị Minh Châu, Noah Williams, Oluwaseun Adebayo-Fitzgerald,
    Priya Raman, Rafael Costa, Sana Qureshi, Siobhán Gallagher, Tomáš Čapek, Venkatanarasimha Rajuvaripeta, Yael Cohen,
    Yuto Sato, Zoë van den Berg`,
  ),
  ...neighbours(
    'manager',
    `Beatriz Almeida, Callum Reid, Dimitra Konstantinidou, Éloïse Marchand, Farid Benali, Grace Njoroge,
    Helena Lindqvist, Marcus Thompson-Villanueva`,
  ),
  ...laterGuests,
  ...neighbours(
    'occupant',
    `Abena Darko, Bastian Krüger, Caoimhe Doyle, Dev Malhotra, Esther Kim, Freya Sigurðardóttir, Gabriel Monteiro,
    Hana Novotná, Ibrahim Sesay, Jasmine Whitlock`,
    'Weaver Court',
  ),
  ...neighbours(
    'occupant',
    `Karim Mansour, Lucía Ortega, Malcolm Reeves, Naomi Fischer, Otto Virtanen, Paula Grange, Quentin Lefèvre,
    Rosa Delgado, Stellan Berg, Tamsin Hale`,
    'Showcase House',
  ),
  { name: 'Wanda Kowalczyk', asksFor: ['Canal Yard'], buildings: 0, pending: true },
  { name: 'Basile Tournier', asksFor: ['Quai Lumière'], buildings: 0, pending: true },
  { name: 'Mireille Astier', asksFor: ['Quai Lumière'], buildings: 0, pending: true },
  { name: 'Duncan Pryce', asksFor: ['Canal Yard', 'Weaver Court'], buildings: 0, pending: true },
  { name: 'Roisin Mahony', asksFor: [], asksForCompany: 'Kestrel Robotics', buildings: 0, pending: true },
];

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000);

const emailOf = (name: string) =>
  `${name
    .normalize('NFD')
    .replace(/[^A-Za-z ]/g, '')
    .replaceAll(' ', '.')
    .toLowerCase()}@brightlane.test`;

/** One of the companies of each building, where there are any. */
const pickCompanies = (building: Building, condoIds: string[], index: number, company?: string) =>
  Object.fromEntries(
    condoIds.flatMap((condoId) => {
      const tenants = building.list(companies).filter((tenant) => tenant.condoIds.includes(condoId));
      const picked = tenants.find(({ name }) => name === company) ?? tenants[index % tenants.length];
      return picked ? [[condoId, picked._id]] : [];
    }),
  );

const findHomes = (building: Building, buildings: Fixture['buildings']) => {
  const all = building.list(condos);
  const homes =
    typeof buildings === 'number' ? all.slice(0, buildings) : all.filter(({ name }) => buildings.includes(name));
  return homes.map(({ _id }) => _id);
};

/** What managers tell occupants that they do. */
const duties = ['Building manager', 'Front desk', 'Technical services'];

/** Guests have one number. Of the others some have two, in either order, and some have none. */
const numbersOf = (index: number, isGuest: boolean) => {
  const landline = { telCode: '44', tel: `20794600${10 + index}` };
  if (isGuest || index % 4 === 0) return landline;
  const mobile = { telCode: '44', tel: `74001234${10 + index}` };
  if (index % 4 === 1) return { ...mobile, tel2Code: landline.telCode, tel2: landline.tel };
  if (index % 4 === 2) return { ...landline, tel2Code: mobile.telCode, tel2: mobile.tel };
  return {};
};

const createUsers = (building: Building) =>
  fixtures.map(
    ({ name, email = emailOf(name), buildings, asksFor, asksForCompany, company, shows, ...user }, index) => {
      const [firstname, ...lastname] = name.split(' ');
      const homes = findHomes(building, buildings);
      const companyPendings = building.find(companies, (tenant) => tenant.name === asksForCompany)?.condoIds;
      const named = company ?? asksForCompany;
      return {
        ...user,
        _id: idOf(email),
        emails: [{ address: email }],
        profile: {
          firstname,
          lastname: lastname.join(' '),
          ...numbersOf(index, Boolean(shows)),
          ...(user.role === 'manager' && { statusToOccupant: duties[index % duties.length] }),
        },
        condos: homes,
        pendings: findHomes(building, asksFor ?? Number(user.pending ?? false)),
        companyPendings,
        lastCondoId: homes[0] ?? null,
        companyByCondo:
          user.role === 'occupant' || named ? pickCompanies(building, companyPendings ?? homes, index, named) : {},
        avatar: { fileId: idOf(`portrait of ${email}`) },
        blockedUsers: [],
        // Some have come this week.
        createdAt: daysAgo(index > 7 && index % 10 === 1 ? (index / 10) % 4 : 400 - 4 * index),
      };
    },
  );

export const users = table<User>(createUsers);

export const peopleIn = (building: Building, condoId: string) =>
  building.list(users).filter((user) => user.condos.includes(condoId));

export const managersIn = (building: Building, condoId: string) =>
  peopleIn(building, condoId).filter(({ role }) => role === 'manager');

export const nameOf = ({ profile }: User) => `${profile.firstname} ${profile.lastname}`;

/** How names are compared: without case and accents. */
export const toPlain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
export const plainNameOf = (user: User) => toPlain(nameOf(user));

/** How addresses are kept and compared. */
export const cleanAddress = (address: string) => address.trim().toLowerCase();

export const findByAddress = (building: Building, address: string) =>
  building.find(users, ({ emails }) => emails.some((email) => email.address === cleanAddress(address)));
