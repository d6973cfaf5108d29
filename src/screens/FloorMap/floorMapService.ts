import { fromCondoClock } from '~/core/buildings';
import { getResourcesWithAvailability } from '~/screens/Booking';
import { getSensorLocations, getSpaceList } from '~/server/resourcesService';
import type { FloorMapFilters, MapItem } from './floorMapRules';

/** The building's resources on a floor, and whether they are free at the time in question. */
export const getResourcesOnFloor = async (condoId: string, filters: FloorMapFilters): Promise<MapItem[]> => {
  const found = await getResourcesWithAvailability(condoId, {
    ...filters,
    startDate: fromCondoClock(filters.startDate, condoId),
    endDate: fromCondoClock(filters.endDate, condoId),
  });
  if (!found) throw new Error('Nobody knows what is free');
  return found.map(({ occupied, ...record }) => ({
    type: 'resource',
    mapLocation: record.resource.mapLocation,
    // Who is there now says nothing of another time.
    data: { ...record, occupied: filters.clean && occupied },
  }));
};

/** What else stands on the plans of a building: spaces, and sensors with what they find. Either may be missing. */
export const getSurroundings = async (condoId: string): Promise<MapItem[]> => {
  const [spaces, sensors] = await Promise.all([getSpaceList(condoId), getSensorLocations(condoId)]);
  return [
    ...spaces.map(({ _id, label, floorLevel, mapLocation }) => ({
      type: 'space' as const,
      mapLocation,
      data: { _id, label, floor: { level: floorLevel }, mapLocation },
    })),
    ...sensors.map((data) => ({ type: 'sensor' as const, mapLocation: data.mapLocation, data })),
  ];
};
