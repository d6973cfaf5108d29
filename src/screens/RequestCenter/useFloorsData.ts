import { useLoadable } from '~/core/hooks';
import { readFloors } from './requestCenterService';

/** The floors in use of some sub-buildings; none until they have all answered. */
export const useFloorsData = (buildingIds: readonly string[]) => {
  const { data = [], isOutdated } = useLoadable(
    async () => (await Promise.all(buildingIds.map(readFloors))).flat().filter(({ isActive }) => isActive),
    [buildingIds.join()],
  );
  return { floors: isOutdated ? [] : data };
};
