/*
 * Holds the state of the floor map and loads what is shown on it. The chosen floor is merged into
 * the filters, and a change of these loads the resources and the surroundings again. Both lists
 * are joined, narrowed by the search text and given to the screen through the context. A clock
 * keeps the filters in step with the building's time, and booked days can trigger a refresh.
 */
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { getCondoFloorEntities, getCondoNow, getFloorIndex, useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { followClock, getDefaultFiltersMap, type MapItem, searchItems } from '../floorMapRules';
import { getResourcesOnFloor, getSurroundings } from '../floorMapService';
import { useBookedDays } from '../useBookedDays';
import { FloorMapContext } from './FloorMapContext';

export interface FloorMapProps {
  /** When something has to be free, and of which type. */
  filterCriteria?: Partial<ResourceFilterCriteria>;
  selectedFloorKey?: number;
}

/**
 * One shared array, so that an empty result keeps its identity between renders and doesn't make
 * the memo of the items run again.
 */
const none: MapItem[] = [];
/** In milliseconds. */
const clockStep = 15_000;

/** What the floor map shows of the selected building. Whoever opens it anew starts from the beginning. */
export const FloorMapProvider = ({
  filterCriteria,
  selectedFloorKey,
  children,
}: FloorMapProps & { children: ReactNode }) => {
  const { id: condoId, condo } = useCondo();
  const condoFloors = useMemo(() => getCondoFloorEntities(condo?.floors), [condo?.floors]);
  // The prop only sets the first floor. After that the floor changes through setCurrentFloorKey
  // alone, and a new prop has no effect; the same goes for filterCriteria below.
  const [floorKey, setCurrentFloorKey] = useState(selectedFloorKey);
  const currentFloor = condoFloors[getFloorIndex(condoFloors, floorKey)];
  const [searchText, updateSearchQuery] = useState('');

  const [ownFilters, setMapFilters] = useState(() => getDefaultFiltersMap(getCondoNow(condoId), filterCriteria));
  const floor = currentFloor?.key;
  // The floor put in here wins over one inside ownFilters. Setting filters with another floor
  // therefore doesn't move the map: setCurrentFloorKey has to be called as well. The memo matters
  // too, since a new object on each render would load everything again.
  const filters = useMemo(() => ({ ...ownFilters, floor }), [ownFilters, floor]);
  // Runs once at once and then every 15 seconds, and starts over for another building. If
  // followClock gives back the same object, React keeps the state and nothing is loaded again.
  useEffect(() => {
    const follow = () => setMapFilters((current) => followClock(current, getCondoNow(condoId)));
    follow();
    const clock = setInterval(follow, clockStep);
    return () => clearInterval(clock);
  }, [condoId]);

  // Undefined without a building or a floor with a plan. The loaders then answer with the empty
  // list and ask nothing.
  const canLoad = condoId && currentFloor ? condoId : undefined;
  const resources = useLoadable(
    async () => (canLoad ? getResourcesOnFloor(canLoad, filters) : none),
    [canLoad, filters],
  );
  // The filters aren't passed on, yet they are a dependency, so that the surroundings become
  // outdated and reload together with the resources.
  const surroundings = useLoadable(async () => (canLoad ? getSurroundings(canLoad) : none), [canLoad, filters]);
  const refresh = () => {
    void resources.refresh();
    void surroundings.refresh();
  };
  useBookedDays(condoId, refresh);

  // What was free at another time isn't shown as free now.
  const [free, around] = [resources, surroundings].map(({ data = none, isOutdated }) => (isOutdated ? none : data));
  const items = useMemo(
    () => searchItems([...(free ?? none), ...(around ?? none)], searchText),
    [free, around, searchText],
  );

  // Either list keeps loading true, but failure and retry concern the resources alone; refresh
  // asks for both.
  const value = {
    contextName: 'FloorMapContext',
    filters,
    setMapFilters,
    searchText,
    updateSearchQuery,
    condoFloors,
    currentFloor,
    setCurrentFloorKey,
    items,
    loading: resources.isLoading || surroundings.isLoading,
    hasFailed: resources.hasFailed,
    retry: resources.retry,
    refresh,
  };
  return <FloorMapContext value={value}>{children}</FloorMapContext>;
};
