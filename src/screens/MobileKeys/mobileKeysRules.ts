import { type DateInput, readDate } from '~/core/dates';

/** One key of a holder in a building. */
export interface MobileKeyCard {
  doorOperations?: { operation: string; doors?: string[] }[];
  startTime: DateInput;
  expireTime: DateInput;
}

/** A flat list: a building's id, then the list of the holder's keys there, the newest first; then the next building. */
export type BuildingCards = ({ condoId: string } | MobileKeyCard[])[];

export interface MobileKeyDoor {
  /** Names are different within a building. */
  doorName: string;
  /** "guest" for the holder's own rooms, "common" for doors that people share. Others can't be given. */
  doorCategory: string;
  doorGroup?: string;
}

/** The names of the doors that a key opens. */
export interface DoorSelection {
  guest: string[];
  common: string[];
}

const isMarker = (element: BuildingCards[number]): element is { condoId: string } => 'condoId' in element;

/** Whether the answer tells of any building's keys, be there none. */
export const hasCards = (cards: BuildingCards) => cards.some((element) => !isMarker(element));

/** The keys of each building; those before the first building belong to none. */
export const readBuildings = (cards: BuildingCards) => {
  const rows: { building: string; card: MobileKeyCard[] }[] = [];
  let building = '';
  for (const element of cards) {
    if (isMarker(element)) building = element.condoId;
    else rows.push({ building, card: element });
  }
  return rows;
};

/** What the holder's newest key in a building opens, and when; nothing and 0 without one. */
export const readPresentKey = (cards: BuildingCards, condoId: string) => {
  const card = readBuildings(cards).find(({ building }) => building === condoId)?.card[0];
  const operations = card?.doorOperations ?? [];
  const doorsOf = (operation: string) =>
    operations.flatMap((one) => (one.operation === operation ? (one.doors ?? []) : []));
  const hasKey = card !== undefined && operations.length > 0;
  return {
    selectedKeys: { guest: doorsOf('guest'), common: doorsOf('normal') },
    start: hasKey ? card.startTime : 0,
    end: hasKey ? card.expireTime : 0,
  };
};

/** Sorts the names of doors by their category; what the building doesn't have falls out. */
export const sortDoors = (doors: MobileKeyDoor[], names: string[]): DoorSelection => {
  const namesOf = (category: string) =>
    names.filter((name) => doors.find(({ doorName }) => doorName === name)?.doorCategory === category);
  return { guest: namesOf('guest'), common: namesOf('common') };
};

interface KeyPlace {
  editing: boolean;
  availableCondos?: string[];
  condoEdit?: string;
}

/** The building with which the form of a key begins. */
export const pickCondo = ({ editing, availableCondos, condoEdit }: KeyPlace, selectedId?: string | null) => {
  if (availableCondos?.length === 1) return availableCondos[0];
  if (editing) return condoEdit;
  const isOffered = selectedId && (availableCondos?.includes(selectedId) ?? true);
  return isOffered ? selectedId : undefined;
};

export const getOptions = (doors: MobileKeyDoor[], category: 'guest' | 'common') =>
  doors
    .filter(({ doorCategory }) => doorCategory === category)
    .map(({ doorName, doorGroup }) => ({ _id: doorName, label: doorGroup ? `${doorName} [${doorGroup}]` : doorName }));

/** A chosen start moves an end that doesn't lie after it; days are those of the building's clock. */
export const getEnd = (start: Date, end: Date | undefined, timezone?: string) => {
  if (end && end > start) return end;
  return readDate(start, timezone)
    .add(end ? 1 : 2, 'day')
    .toDate();
};

/** The code by which a refusal is told: the server may answer with it, with a record, with a list, or with an error. */
export const getRefusalCode = (refusal: unknown): string => {
  const [first] = [refusal].flat();
  if (typeof first === 'string' && first) return first;
  const { code, error } = (first ?? {}) as { code?: string | number; error?: string | number };
  return `${code ?? error ?? 500}`;
};

/** The server says so with a record or with the number 1, either in a list. */
export const isWithdrawn = (answer: unknown) => {
  const [first] = Array.isArray(answer) ? answer : [];
  return first === 1 || Boolean(first?.cancelled);
};
