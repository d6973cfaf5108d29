import { type Building, type Row, table } from '../building.mts';
import { condosWith, zoneOf } from '../condos.mts';
import { atHour, dayAfter, today } from '../days.mts';
import { idOf } from '../ids.mts';
import { users } from '../people.mts';

type Category = 'guest' | 'common' | 'service';

/** A door that a phone can open. */
interface Door extends Row {
  condoId: string;
  doorName: string;
  /** People's own rooms, what they share, and what only technicians enter. */
  doorCategory: Category;
  doorGroup: string;
}

type Floor = [group: string, category: Category, ...names: string[]];

const english: Floor[] = [
  ['First floor', 'guest', 'Studio 1', 'Studio 2', 'Studio 3'],
  ['Second floor', 'guest', 'Studio 4', 'Studio 5'],
  ['Ground floor', 'common', 'Main entrance', 'Bicycle store'],
  ['Basement', 'service', 'Plant room'],
];
const french: Floor[] = [
  ['Aile Saône', 'guest', 'Atelier 101', 'Atelier 102', 'Atelier 103'],
  ['Aile Rhône', 'guest', 'Atelier 201', 'Atelier 202'],
  ['Rez-de-chaussée', 'common', 'Entrée du quai', 'Local à vélos'],
  ['Sous-sol', 'service', 'Chaufferie'],
];

const doors = table<Door>((building) =>
  condosWith(building, 'assaAbloy').flatMap((condoId) => {
    const floors = condoId === idOf('Quai Lumière') ? french : english;
    return floors.flatMap(([doorGroup, doorCategory, ...names]) =>
      names.map((doorName) => ({
        _id: idOf(`door ${doorName} in ${condoId}`),
        condoId,
        doorName,
        doorCategory,
        doorGroup,
      })),
    );
  }),
);

export const doorsIn = (building: Building, condoId: string) =>
  building.list(doors).filter((door) => door.condoId === condoId);

/** A key in somebody's phone. */
export interface DoorKey extends Row {
  userId: string;
  condoId: string;
  /** The names of doors, by category. */
  guest: string[];
  common: string[];
  /** In milliseconds. */
  startTime: number;
  expireTime: number;
}

/** Who has a key from the start. */
const holders = ['traveller', 'everything'].map((name) => idOf(`${name}@brightlane.test`));

/** Each is valid from a morning to an evening by the building's own clock. */
export const doorKeys = table<DoorKey>((building) =>
  condosWith(building, 'assaAbloy').flatMap((condoId) => {
    const timezone = zoneOf(building, condoId);
    const namesOf = (category: Category) =>
      doorsIn(building, condoId).flatMap((door) => (door.doorCategory === category ? door.doorName : []));
    return holders
      .filter((userId) => building.get(users, userId)?.condos.includes(condoId))
      .map((userId) => ({
        _id: idOf(`key of ${userId} in ${condoId}`),
        userId,
        condoId,
        guest: namesOf('guest').slice(0, 1),
        common: namesOf('common'),
        startTime: atHour(dayAfter(today(), -7), 8, timezone).getTime(),
        expireTime: atHour(dayAfter(today(), 30), 18, timezone).getTime(),
      }));
  }),
);

/** The newest first. */
export const keysOf = (building: Building, userId: string, condoId: string) =>
  building
    .list(doorKeys)
    .filter((key) => key.userId === userId && key.condoId === condoId)
    .reverse();

/** A further device of a holder that opens the doors of a building. */
export const keyDevices = table<Row & { userId: string; condoId: string }>((building) =>
  doorKeys
    .fixtures(building)
    .flatMap(({ userId, condoId }) =>
      ['old phone', 'tablet'].map((device) => ({ _id: idOf(`${device} of ${userId} in ${condoId}`), userId, condoId })),
    ),
);
