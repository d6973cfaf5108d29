import type { ResidentDocument, UserDocument } from '../../src/server/meteor/documents.ts';
import { type Building, table } from './building.mts';
import { companies } from './companies.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

export interface User extends UserDocument {
  emails: { address: string }[];
  profile: NonNullable<UserDocument['profile']>;
  condos: string[];
  /** Buildings that the user has asked to join. */
  pendings: string[];
  createdAt: Date;
}

interface Fixture extends Partial<User> {
  name: string;
  email?: string;
  /** In how many of the buildings, from the first or from a later one. */
  buildings: number;
  firstBuilding?: number;
}

/** Someone who hasn't chosen a password yet. */
export const invited = 'invited@brightlane.test';

/** Who can sign in, and what they are there to show. */
export const guests: (Fixture & { email: string; shows: string })[] = [
  {
    name: 'Olivia Bennett',
    email: 'occupant@brightlane.test',
    shows: 'an occupant of one building',
    role: 'occupant',
    buildings: 1,
  },
  {
    name: 'Théo Marchetti',
    email: 'traveller@brightlane.test',
    shows: 'an occupant of three buildings in two countries',
    role: 'occupant',
    buildings: 3,
  },
  {
    name: 'Marion Keller',
    email: 'manager@brightlane.test',
    shows: 'a manager of all buildings',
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
    shows: 'an occupant who has only an invitation',
    role: 'occupant',
    buildings: 1,
  },
  {
    name: 'Greta Holm',
    email: 'everything@brightlane.test',
    shows: 'an occupant of a building that offers every module',
    role: 'occupant',
    buildings: 1,
    firstBuilding: 3,
  },
];

const neighbours = (role: 'occupant' | 'manager', names: string): Fixture[] =>
  names
    .split(',')
    .map((name) => name.trim().replace(/\s+/g, ' '))
    .map((name, index) => ({ name, role, buildings: 1 + (index % 3) }));

const fixtures: Fixture[] = [
  ...guests.map(({ shows, ...guest }) => guest),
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
];

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000);

const emailOf = (name: string) =>
  `${name
    .normalize('NFD')
    .replace(/[^A-Za-z ]/g, '')
    .replaceAll(' ', '.')
    .toLowerCase()}@brightlane.test`;

/** One of the companies of each building. */
const pickCompanies = (building: Building, condoIds: string[], index: number): Record<string, string> =>
  Object.fromEntries(
    condoIds.map((condoId) => {
      const tenants = building.list(companies).filter((company) => company.condoIds.includes(condoId));
      return [condoId, tenants[index % tenants.length]?._id ?? ''];
    }),
  );

const createUsers = (building: Building) => {
  const condoIds = building.list(condos).map(({ _id }) => _id);
  return fixtures.map(({ name, email = emailOf(name), buildings, firstBuilding = 0, ...user }, index) => {
    const [firstname, ...lastname] = name.split(' ');
    const homes = condoIds.slice(firstBuilding, firstBuilding + buildings);
    return {
      ...user,
      _id: idOf(email),
      emails: [{ address: email }],
      profile: { firstname, lastname: lastname.join(' '), telCode: '44', tel: `20794600${10 + index}` },
      condos: homes,
      pendings: user.pending ? condoIds.slice(0, 1) : [],
      lastCondoId: homes[0] ?? null,
      companyByCondo: user.role === 'occupant' ? pickCompanies(building, homes, index) : {},
      avatar: { fileId: idOf(`portrait of ${email}`) },
      blockedUsers: [],
      createdAt: daysAgo(400 - 7 * index),
    };
  });
};

export const users = table<User>(createUsers);

export const peopleIn = (building: Building, condoId: string) =>
  building.list(users).filter((user) => user.condos.includes(condoId));

export const managersIn = (building: Building, condoId: string) =>
  peopleIn(building, condoId).filter(({ role }) => role === 'manager');

/** How names are compared: without case and accents. */
export const toPlain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
export const plainNameOf = ({ profile }: User) => toPlain(`${profile.firstname} ${profile.lastname}`);

export const residents = table<ResidentDocument>((building) =>
  building
    .list(users)
    .filter(({ role }) => role === 'occupant')
    .map(({ _id }) => ({ _id: idOf(`resident ${_id}`), userId: _id })),
);

/** How addresses are kept and compared. */
export const cleanAddress = (address: string) => address.trim().toLowerCase();

export const findByAddress = (building: Building, address: string) =>
  building.find(users, ({ emails }) => emails.some((email) => email.address === cleanAddress(address)));
