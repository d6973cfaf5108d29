/*
 * Keeps what each building knows of a person and what that person prefers there, and puts it
 * together as one resident document. Both kinds of row are filed under the person and the building
 * together. The company is kept twice, in the info and in the user's companyByCondo, and
 * keepOccupantInfo writes both. Current and pending buildings are described by the same
 * describePlace, and the current ones get a joining date on top.
 */
import type {
  BuildingPreferences,
  OccupantInfo,
  Residence,
  ResidentDocument,
} from '../../src/server/meteor/documents.ts';
import { type Building, type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { chanceOf, idOf } from './ids.mts';
import { email, settingsOf } from './notificationSettings.mts';
import { type User, users } from './people.mts';
import { findWingOf } from './places.mts';
import { userRoles } from './roles.mts';

const placeId = (userId: string, condoId: string) => `${userId} ${condoId}`;

const titles = ['Architect', 'Accountant', 'Engineer', 'Designer', 'Translator', 'Researcher', 'Office manager'];
const departments = ['Finance', 'Products', 'Research', 'Operations'];
/**
 * The chance must be at least 0 and below 1: 0.5 of seven words gives index 3, while 1 would fall
 * off the end.
 */
const pick = (words: string[], chance: number) => words[Math.floor(chance * words.length)];

/** What each building knows of its people; `_id` names both. */
const occupantInfos = table<Row & { info: OccupantInfo }>((building) =>
  building.list(users).flatMap(({ _id, role, condos: homes, companyByCondo }) =>
    homes
      .filter(() => role === 'occupant')
      .map((condoId) => {
        // Floor, room, title and department all follow from this one number. With 0.53125 the
        // floor is 2, the room 215 (425 % 20 is 5), the title Designer and the department
        // Research.
        const chance = chanceOf(`${_id} ${condoId}`);
        const floor = String(1 + Math.floor(chance * 3));
        const isStudent = building.get(condos, condoId)?.type === 'etudiante';
        // The floor, then a number from 10 to 29.
        const room = `${floor}${10 + (Math.floor(chance * 800) % 20)}`;
        const info = isStudent
          ? {
              school: 'Leeds School of Arts',
              studies: 'Création & Graphisme',
              diploma: 'BA',
              porte: room,
              wifi: `WC-${room}`,
            }
          : { jobTitle: pick(titles, chance), department: pick(departments, (chance * 7) % 1), office: room };
        return { _id: placeId(_id, condoId), info: { company: companyByCondo?.[condoId], etage: floor, ...info } };
      }),
  ),
);

/**
 * Undefined when there is no row, as for a manager until keepOccupantInfo writes one.
 */
export const infoOf = (building: Building, userId: string, condoId: string) =>
  building.get(occupantInfos, placeId(userId, condoId))?.info;

export const keepOccupantInfo = (building: Building, userId: string, condoId: string, info: OccupantInfo) => {
  building.put(occupantInfos, { _id: placeId(userId, condoId), info });
  const user = building.get(users, userId);
  // Takes this building's company out, so that clearing it leaves no entry behind; the companies
  // in other buildings stay.
  const { [condoId]: _former, ...others } = user?.companyByCondo ?? {};
  building.update(users, userId, { companyByCondo: info.company ? { ...others, [condoId]: info.company } : others });
};

/**
 * Starts empty; a row appears with a person's first choice in a building.
 */
const choices = table<Row & { preferences: BuildingPreferences }>();
const usualPreferences = { messagerie: true, trombi: true, customEmailReengagment: false };

export const preferencesOf = (building: Building, userId: string, condoId: string) => ({
  ...usualPreferences,
  ...building.get(choices, placeId(userId, condoId))?.preferences,
});

export const choose = (building: Building, userId: string, condoId: string, changes: BuildingPreferences) => {
  // Merges before saving, so choices that `changes` doesn't mention are kept. The row then holds
  // the full set, usual values included, so a later edit of usualPreferences no longer shows for
  // this person in this building.
  const preferences = { ...preferencesOf(building, userId, condoId), ...changes };
  building.put(choices, { _id: placeId(userId, condoId), preferences });
};

const describePlace = (building: Building, user: User, condoId: string): Residence => {
  // Somebody without a wing gets an empty list of buildings.
  const part = findWingOf(building, user._id, condoId);
  return {
    condoId,
    invited: user.createdAt,
    roleId: building.get(userRoles, user._id)?.roles[condoId],
    buildings: part ? [{ buildingId: part._id }] : [],
    userInfo: infoOf(building, user._id, condoId) ?? {},
    notifications: settingsOf(email, { building, user }, condoId),
    preferences: preferencesOf(building, user._id, condoId),
  };
};

/** Everything that an occupant's buildings know of them. */
export const describeResident = (building: Building, user: User): ResidentDocument => ({
  _id: idOf(`resident ${user._id}`),
  userId: user._id,
  condos: user.condos.map((condoId) => ({ ...describePlace(building, user, condoId), joined: user.createdAt })),
  pendings: user.pendings.map((condoId) => describePlace(building, user, condoId)),
});
