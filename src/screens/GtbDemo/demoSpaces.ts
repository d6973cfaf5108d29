/*
 * Builds the sixteen sample spaces and toggles their favourites. The spaces are grouped by floor,
 * and listSpaces flattens them into one list in order of id. Names are translated when the spaces
 * are created, so the texts stay in the language of that moment.
 */
import { t } from '~/translations';

export interface DemoSpace {
  id: number;
  resourceType: string;
  spaceName: string;
  floor: string;
  /** In degrees Celsius; the others are percentages. */
  temp: number;
  light: number;
  blinds: number;
  fan: number;
  isFav: boolean;
  isNearby: boolean;
}
/**
 * Each key is both a field of DemoSpace and the name of an image, so renaming one affects the
 * screens that read space[key].
 */
export const demoValues = [
  { key: 'light', label: 'LIGHT', unit: '%' },
  { key: 'temp', label: 'TEMP', unit: '°C' },
  { key: 'blinds', label: 'BLINDS', unit: '%' },
  { key: 'fan', label: 'FAN', unit: '%' },
] as const;

const floorKeys = ['GROUND_FLOOR', 'RESERVATION__FLOOR_1', 'RESERVATION__FLOOR_2', 'RESERVATION__FLOOR_3'] as const;
export type DemoFloor = (typeof floorKeys)[number];
export type DemoFloors = Record<DemoFloor, DemoSpace[]>;

const spaceNames: Record<DemoFloor, string> = {
  GROUND_FLOOR: 'space name rdc',
  RESERVATION__FLOOR_1: 'space name floor 1',
  RESERVATION__FLOOR_2: 'space name floor 2',
  RESERVATION__FLOOR_3: 'space name floor 3',
};

/** In the order in which favourites are listed. */
export const demoTypes = ['OFFICES', 'MEETING_ROOMS', 'COWORKING_SPACES', 'COMMON_AREA'] as const;
type DemoType = (typeof demoTypes)[number];

const usualTypes: DemoType[] = ['COMMON_AREA', 'COWORKING_SPACES', 'MEETING_ROOMS', 'OFFICES'];
/**
 * The second floor has two meeting rooms and no offices. Each list needs as many entries as there
 * are settings, since both are read by place.
 */
const typesOn = (floor: DemoFloor): DemoType[] =>
  floor === 'RESERVATION__FLOOR_2' ? ['COMMON_AREA', 'COWORKING_SPACES', 'MEETING_ROOMS', 'MEETING_ROOMS'] : usualTypes;

/** By their place on the floor. */
const settings = [
  { temp: 38, light: 50 },
  { temp: 60, light: 80 },
  { temp: 90, light: 20 },
  { temp: 60, light: 80 },
];
const favourites = [2, 7, 8];
/**
 * Compared with the id, so the last space of the first floor and everything above it are near.
 */
const firstNearby = 7;

const createFloor = (floor: DemoFloor, level: number): DemoSpace[] =>
  settings.map((values, place) => {
    // Numbers the spaces across floors: level 1, place 3 gives 1 × 4 + 3 = 7, which is both a
    // favourite and the first nearby space.
    const id = level * settings.length + place;
    return {
      id,
      resourceType: t(typesOn(floor)[place] ?? ''),
      spaceName: spaceNames[floor],
      floor: t(floor),
      ...values,
      blinds: 70,
      fan: 80,
      isFav: favourites.includes(id),
      isNearby: id >= firstNearby,
    };
  });

/** The sample spaces by floor, with the favourites of the beginning. */
export const createDemoSpaces = () =>
  Object.fromEntries(floorKeys.map((floor, level) => [floor, createFloor(floor, level)])) as DemoFloors;

/**
 * The floors keep the order of floorKeys, even after a toggle, so the ids run from 0 to 15.
 */
export const listSpaces = (floors: DemoFloors) => Object.values(floors).flat();

/**
 * Copies the matching space and reuses the others. An unknown id changes no space, though the
 * array is still new.
 */
const toggleIn = (spaces: readonly DemoSpace[], id: number) =>
  spaces.map((space) => (space.id === id ? { ...space, isFav: !space.isFav } : space));

/** The same spaces, one of which has become a favourite, or is none any more. */
export const toggleFavourite = <Spaces extends DemoSpace[] | DemoFloors>(spaces: Spaces, id: number) =>
  (Array.isArray(spaces)
    ? toggleIn(spaces, id)
    : Object.fromEntries(Object.entries(spaces).map(([floor, list]) => [floor, toggleIn(list, id)]))) as Spaces;
