import type { SpaceListQuery } from '../../../src/graphql/generated/schema.ts';
import { idOf } from '../../building/ids.mts';
import { locate, spaces } from '../../building/places.mts';
import { sensors } from '../../building/resources.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const locationOf = (place: number, y: number) => ({ x: 40 + 110 * place, y, width: 90, height: 50, rotation: 0 });

interface Spaces {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: SpaceListQuery | null;
}

const sensorsOf = (provider: string) =>
  answerWith('reservation.see', ({ condoId }: { condoId: string }, { building }) =>
    building
      .list(sensors)
      .filter((sensor) => sensor.condoId === condoId && sensor.provider === provider)
      .map((sensor, place) => ({ ...sensor, mapLocation: locationOf(place, 160), status: 'online' })),
  );

/** What stands on the plans beside the things that can be booked. */
const feature: Feature = {
  spaceList: answerWith('reservation.see', ({ condoId, searchBy, ...page }: Spaces, { building }) => {
    const found = building.list(spaces).flatMap(({ _id, label, floorId }, place) => {
      const { floor, wing } = locate(building, _id);
      if (wing?.condoId !== condoId || (searchBy?.floorIds && !searchBy.floorIds.includes(floorId))) return [];
      const mapLocation = locationOf(place % 4, 240);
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
