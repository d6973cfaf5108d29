import { isOnSite } from './attendances.mts';
import { type Building, type Row, table } from './building.mts';
import { condos, condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { isGuest, peopleIn, type User } from './people.mts';

/** A part of a building with its number of seats. */
export interface SeatArea extends Row {
  condoId: string;
  label: string;
  capacity: number;
}

const countsByArea = (building: Building, condoId: string) =>
  building.get(condos, condoId)?.capacitySettings?.capacityBy === 'space';

const seatAreas = table<SeatArea>((building) =>
  condosWith(building, 'attendance')
    .filter((condoId) => countsByArea(building, condoId))
    .flatMap((condoId) =>
      [
        { label: 'Canal side', capacity: 40 },
        { label: 'Courtyard side', capacity: 25 },
      ].map((area) => ({ ...area, _id: idOf(`seats ${area.label} ${condoId}`), condoId })),
    ),
);

export const areasIn = (building: Building, condoId: string) =>
  building.list(seatAreas).filter((area) => area.condoId === condoId);

/** Where somebody sits in a building. Those who can sign in have yet to choose. */
const seatChoices = table<Row & { areaId: string }>((building) =>
  condosWith(building, 'attendance').flatMap((condoId) => {
    const areas = areasIn(building, condoId);
    return peopleIn(building, condoId)
      .filter((person) => !isGuest(person))
      .flatMap(({ _id }, index) => {
        const area = areas[index % areas.length];
        return area ? { _id: choiceId(_id, condoId), areaId: area._id } : [];
      });
  }),
);
const choiceId = (userId: string, condoId: string) => `${userId} ${condoId}`;

export const findArea = (building: Building, userId: string, condoId: string) =>
  building.get(seatAreas, building.get(seatChoices, choiceId(userId, condoId))?.areaId);

export const chooseArea = (building: Building, userId: string, { _id: areaId, condoId }: SeatArea) => {
  building.put(seatChoices, { _id: choiceId(userId, condoId), areaId });
};

/** Who counts with somebody: all people of the building, or those of the same area. */
const listSharers = (building: Building, user: User, condoId: string) => {
  const area = findArea(building, user._id, condoId);
  const people = peopleIn(building, condoId);
  return area ? people.filter(({ _id }) => findArea(building, _id, condoId)?._id === area._id) : people;
};

/** How many are in the building on each day, or in the area where the user sits. */
export const countOnSite = (building: Building, user: User, condoId: string, days: string[]) => {
  const people = listSharers(building, user, condoId);
  return days.map((day) => people.filter((one) => isOnSite(building, one, condoId, day)).length);
};

/** Whether the building takes nobody more on a day; who is there already, stays. */
export const isClosedFor = (building: Building, user: User, condoId: string, day: string) => {
  const { capacity = 0, overCapacityBlocked } = building.get(condos, condoId)?.capacitySettings ?? {};
  if (!overCapacityBlocked || isOnSite(building, user, condoId, day)) return false;
  const seats = countsByArea(building, condoId) ? (findArea(building, user._id, condoId)?.capacity ?? 0) : capacity;
  const [taken = 0] = countOnSite(building, user, condoId, [day]);
  return taken >= seats;
};
