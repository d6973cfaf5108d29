import { type Building, type Row, table } from './building.mts';
import { castIn, type SubBuilding, subBuildingId } from './cast.mts';
import { chanceOf, idOf } from './ids.mts';

// What a building consists of, as tickets and codes name it.

interface Wing extends Row, SubBuilding {
  condoId: string;
}
export const wings = table<Wing>(({ region }) =>
  castIn(region).flatMap(({ _id: condoId, subBuildings }) =>
    subBuildings.map((part) => ({ ...part, _id: subBuildingId(part.label, condoId), condoId })),
  ),
);

/** The parts of a building that are in use. */
export const wingsIn = (building: Building, condoId: string) =>
  building.list(wings).filter((wing) => wing.condoId === condoId && wing.isActive);

/** Where managers have put somebody; `_id` names the person and the building. */
const givenWings = table<Row & { wingId: string }>();
const stayId = (userId: string, condoId: string) => `${userId} ${condoId}`;

export const giveWing = (building: Building, userId: string, condoId: string, wingId: string) => {
  building.put(givenWings, { _id: stayId(userId, condoId), wingId });
};

/** The part where somebody works or lives. */
export const findWingOf = (building: Building, userId: string, condoId: string) => {
  const parts = wingsIn(building, condoId);
  const given = building.get(givenWings, stayId(userId, condoId))?.wingId;
  return parts.find(({ _id }) => _id === given) ?? parts[Math.floor(chanceOf(`${userId} ${condoId}`) * parts.length)];
};

interface Floor extends Row {
  wingId: string;
  level: number;
  label: string;
}
export const floors = table<Floor>((building) =>
  building.list(wings).flatMap(({ _id: wingId, floors: count }) =>
    ['Ground floor', 'First floor', 'Second floor'].slice(0, count).map((label, level) => ({
      _id: idOf(`floor ${level} ${wingId}`),
      wingId,
      level,
      label,
    })),
  ),
);

interface Space extends Row {
  floorId: string;
  label: string;
  /** On a sign in the room, as a code that phones read. */
  code: string;
}

/** No two regions have the same codes. */
export const codeOf = ({ region }: Building, kind: 'R' | 'SM', ...numbers: number[]) =>
  [kind, region && 'B', ...numbers].join('');

/** By level. They can be booked, too. */
const meetingRooms = ['', 'Wheelhouse', 'Lighthouse'];

export const spaces = table<Space>((building) => {
  const wingsWithRooms = castIn(building.region)
    .filter(({ plans }) => plans)
    .map(({ _id, subBuildings: [first] }) => first && subBuildingId(first.label, _id));
  return building.list(floors).flatMap(({ _id: floorId, wingId, level }, floor) => {
    const room = wingsWithRooms.includes(wingId) && meetingRooms[level];
    return ['Kitchen', 'Corridor', ...(room ? [room] : [])].map((label, place) => ({
      _id: idOf(`${label} ${floorId}`),
      floorId,
      label,
      code: codeOf(building, 'SM', floor, place),
    }));
  });
});

/** Where a space lies. */
export const locate = (building: Building, spaceId: string | undefined) => {
  const space = building.get(spaces, spaceId);
  const floor = building.get(floors, space?.floorId);
  const wing = building.get(wings, floor?.wingId);
  return { space, floor, wing };
};
