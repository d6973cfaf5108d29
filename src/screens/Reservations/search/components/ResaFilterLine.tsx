import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { PeriodSearchLine } from '~/components/PeriodSearchLine';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { type ResourceFilterCriteria, useResa } from '~/screens/Booking';
import { getSpaceList } from '~/server/resourcesService';

interface ResaFilterLineProps {
  filters: ResourceFilterCriteria;
  onPressFilter: () => void;
  onChangeText: (text: string) => void;
  showBadge: boolean;
  /** On the map, the search proposes what stands there. */
  viewMode?: 'LIST' | 'MAP';
}

/** The names of what stands on the plans. */
const useNamesOnMap = (isMap: boolean, types?: string[]) => {
  const { id: condoId } = useCondo();
  const resources = useResa(condoId, 'resources');
  const { data: spaces } = useLoadable(async () => (isMap && condoId ? getSpaceList(condoId) : []), [isMap, condoId]);
  return useMemo(() => {
    if (!isMap) return [];
    const shown = resources?.filter(
      ({ type, mapLocation }) => mapLocation && (!types?.length || types.includes(type ?? '')),
    );
    const names = [...(shown ?? []).map(({ name }) => name), ...(spaces ?? []).map(({ label }) => label)];
    return [...new Set(names.filter((name) => typeof name === 'string'))].sort((one, other) =>
      one.localeCompare(other),
    );
  }, [isMap, resources, types, spaces]);
};

/** What stands above everything that looks for resources. */
export const ResaFilterLine = ({ filters, viewMode, onChangeText, ...line }: ResaFilterLineProps) => {
  const suggestions = useNamesOnMap(viewMode === 'MAP', filters.types);
  const clearSearch = useEffectEvent(() => onChangeText(''));
  const formerMode = useRef(viewMode);
  useEffect(() => {
    if (formerMode.current !== viewMode) clearSearch();
    formerMode.current = viewMode;
  }, [viewMode]);
  return (
    <PeriodSearchLine
      {...line}
      period={filters}
      searchText={filters.searchText}
      onChangeText={onChangeText}
      suggestions={suggestions}
    />
  );
};
