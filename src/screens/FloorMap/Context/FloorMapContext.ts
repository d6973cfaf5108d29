import type { FloorEntity } from '~/core/buildings';
import { PvContext } from '~/core/hooks';
import { type FloorMapFilters, getDefaultFiltersMap, type MapItem } from '../floorMapRules';

interface FloorMapValue {
  /** With the floor that is shown. */
  filters: FloorMapFilters;
  setMapFilters: (filters: FloorMapFilters) => void;
  searchText: string;
  updateSearchQuery: (text: string) => void;
  /** Those with a plan. */
  condoFloors: readonly FloorEntity[];
  currentFloor?: FloorEntity;
  setCurrentFloorKey: (key: number) => void;
  /** What is found on the plans. */
  items: readonly MapItem[];
  loading: boolean;
  /** Nobody knows what is free. */
  hasFailed: boolean;
  retry: () => void;
  /** Asks again what is free, while the items stay. */
  refresh: () => void;
}

const nothing = () => {};

export const [FloorMapContext, useFloorMapContext] = PvContext<FloorMapValue>('FloorMapContext', {
  filters: getDefaultFiltersMap(new Date()),
  setMapFilters: nothing,
  searchText: '',
  updateSearchQuery: nothing,
  condoFloors: [],
  setCurrentFloorKey: nothing,
  items: [],
  loading: true,
  hasFailed: false,
  retry: nothing,
  refresh: nothing,
});
