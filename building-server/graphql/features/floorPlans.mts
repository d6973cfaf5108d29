/*
 * Answers what a building's floor plans show: its rooms, its sensors by provider and the account
 * for the map service. Places on the plan are computed or looked up here and aren't stored with
 * the rooms or sensors. Rooms are tied to a building through their wing, sensors through their own
 * condoId.
 */
import type { SpaceListQuery } from '../../../src/graphql/generated/schema.ts';
import { sensors } from '../../building/bookings/resources.mts';
import { idOf } from '../../building/ids.mts';
import { locate, spaces, wings } from '../../building/places.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

// By their middles, as everything on a plan.
const placeOfSensor = (place: number) => ({ x: 346 + 92 * place, y: 113, width: 62, height: 38, rotation: 0 });
/**
 * Keyed by the label of a space. Other labels give undefined, which means the space isn't drawn.
 */
const placesOfSpaces: Partial<Record<string, ReturnType<typeof placeOfSensor>>> = {
  Corridor: { x: 245, y: 185, width: 430, height: 50, rotation: 0 },
  Kitchen: { x: 520, y: 185, width: 100, height: 50, rotation: 0 },
};

interface Spaces {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: SpaceListQuery | null;
}

/**
 * Builds one query per provider. The place is counted after filtering, so sensors of other
 * buildings or providers leave no gaps: the first stands at x 346, the second at 438, the third at
 * 530.
 */
const sensorsOf = (provider: string) =>
  answerWith('reservation.see', ({ condoId }: { condoId: string }, { building }) =>
    building
      .list(sensors)
      .filter((sensor) => sensor.condoId === condoId && sensor.provider === provider)
      .map((sensor, place) => ({ ...sensor, mapLocation: placeOfSensor(place), status: 'online' })),
  );

/** What stands on the plans beside the things that can be booked. */
const feature: Feature = {
  spaceList: answerWith('reservation.see', ({ condoId, searchBy, ...page }: Spaces, { building }) => {
    // Of a building with several wings, the plans show the first.
    const drawn = building.find(wings, (wing) => wing.condoId === condoId);
    const found = building.list(spaces).flatMap(({ _id, label, floorId }) => {
      const { floor, wing } = locate(building, _id);
      // An empty list makes flatMap drop the space. A space without a wing is dropped here too,
      // because undefined doesn't equal the building's id; below this line wing is known to exist.
      if (wing?.condoId !== condoId || (searchBy?.floorIds && !searchBy.floorIds.includes(floorId))) return [];
      // Compares the objects themselves and not their ids, so this relies on locate and find
      // giving the same object for the same wing.
      const mapLocation = wing === drawn ? placesOfSpaces[label] : undefined;
      // With onMap, a space needs a place on the drawn plan; without it, such spaces are listed
      // with no mapLocation.
      if (searchBy?.onMap && !mapLocation) return [];
      return {
        _id,
        label,
        isActive: true,
        type: 'room',
        floorLevel: floor?.level,
        subBuildingName: wing.label,
        mapLocation,
      };
    });
    return pageOf(['spaces', condoId, searchBy], found, page);
  }),
  getSensorsProvider: answerWith(
    'reservation.see',
    ({ condoId }: { condoId: string }, { building }) =>
      building.find(sensors, (sensor) => sensor.condoId === condoId)?.provider,
  ),
  wxSolutionsLocations: sensorsOf('wxSolutions'),
  getZebreLocations: sensorsOf('zebre'),
  getUbigreenLocations: sensorsOf('ubigreen'),

  /** The account at the service that draws the building's map in three dimensions. */
  getMappedInConfig: answerWith('mappedin.see', ({ condoId }: { condoId: string }) => ({
    username: 'brightlane',
    clientId: idOf(`map ${condoId}`),
    clientSecret: idOf(`map key ${condoId}`),
  })),
};
export default feature;
