import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import type { ChosenPlace } from '~/components/AvailabilitySheet';
import { Canva, type PlanItem } from '~/components/FloorPlan';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { getCondoFloorEntities, useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { type Resource, type ResourceFilterCriteria, useResa } from '~/screens/Booking';
import { getSensorLocations, getSpaceList } from '~/server/resourcesService';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getBookingProps, getResourceItems, getSensorItems, getSpaceItems } from '../mapItems';
import { getSearchEnd } from '../searchCriteria';
import { useSearchStart } from '../useSearchStart';
import { useTakenSlots } from '../useTakenSlots';
import { PvFlexBottomSheetNew } from './PvFlexBottomSheetNew';

interface ResourcesMapProps extends Pick<ScreenProps, 'push'> {
  filterCriteria: ResourceFilterCriteria;
  /** The floor to begin with. */
  selectedFloorKey?: number;
  /** Told how many of the found resources stand on a plan. */
  onResourceCountChange?: (count: number) => void;
  /** The menu bar lies below. */
  isScreenOnRoot?: boolean;
  /** Of the screen that the map fills: it looks again each time it comes back into view. */
  componentId?: string;
}

/** Spaces have no more than a name, sensors tell whether somebody is there. */
const describeOther = ({ name, type, occupied }: PlanItem): ChosenPlace => ({
  name,
  availability: type === 'space' ? undefined : { isOccupied: occupied },
});

/** The building's plans, with what a search found on them, its spaces and its sensors. */
export const ResourcesMap = (props: ResourcesMapProps) => {
  const { filterCriteria: criteria, onResourceCountChange, isScreenOnRoot, componentId, push } = props;
  const { id: condoId, floors: condoFloors } = useCondo();
  const isManager = useUser().role === 'manager';
  const start = useSearchStart(condoId, criteria.startDate);
  const slots = useTakenSlots(condoId, criteria, start, { componentId, refreshOnFocus: Boolean(componentId) });
  const { data: sensors } = useLoadable(async () => (condoId ? getSensorLocations(condoId) : []), [condoId]);
  const { data: spaces } = useLoadable(async () => (condoId ? getSpaceList(condoId) : []), [condoId]);
  const resources = useResa(condoId, 'resources');

  const [selectedId, setSelectedId] = useState<string>();
  const [floorKey, setFloorKey] = useState(props.selectedFloorKey);
  /** The button of the new floor answers before what stands there is drawn. */
  const [isChangingFloor, setChangingFloor] = useState(false);
  useEffect(() => {
    if (slots.isLoading) setSelectedId(undefined);
  }, [slots.isLoading]);

  const floors = useMemo(() => getCondoFloorEntities(condoFloors), [condoFloors]);
  const found = useMemo(() => getResourceItems(resources, criteria, start), [resources, criteria, start]);
  const { searchText } = criteria;
  const sensorItems = useMemo(() => getSensorItems(sensors, searchText), [sensors, searchText]);
  const spaceItems = useMemo(() => getSpaceItems(spaces, searchText), [spaces, searchText]);
  const items = useMemo(() => [...found, ...sensorItems], [found, sensorItems]);

  const count = slots.isLoading ? undefined : found.filter(({ mapLocation }) => mapLocation).length;
  useEffect(() => {
    if (count !== undefined) onResourceCountChange?.(count);
  }, [count, onResourceCountChange]);

  // Without knowing what is taken, everything would look free.
  if (slots.hasFailed) return <LoadFailure onRetry={slots.retry} />;
  if (!slots.isLoading && found.length === 0 && spaceItems.length === 0) {
    return <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />;
  }

  const changeFloor = (key: number) => {
    setSelectedId(undefined);
    setChangingFloor(true);
    setFloorKey(key);
    requestAnimationFrame(() => setChangingFloor(false));
  };
  const book = (resource: Resource) =>
    void push({ screen: 'reservations.form', passProps: getBookingProps(resource, criteria, start) });
  const selected = [...items, ...spaceItems].find(({ _id }) => _id === selectedId);
  const resource = selected && resources?.find(({ _id }) => _id === selectedId);
  return (
    <View style={gStyles.utils.flex1}>
      {floors.length > 0 && (
        <Canva
          floors={floors}
          selectedFloorKey={floorKey}
          resources={items}
          spaces={spaceItems}
          isLoading={isChangingFloor || slots.isLoading}
          selectedId={selectedId}
          onSelect={(id) => setSelectedId((former) => (former === id ? undefined : id))}
          onFloorChange={changeFloor}
        />
      )}
      <PvSpinner visible={slots.isLoading} />
      <PvFlexBottomSheetNew
        resource={resource}
        other={selected && describeOther(selected)}
        start={start}
        time={{ ...criteria, endDate: getSearchEnd(criteria, start) }}
        canFavorite={!isManager}
        onOpen={book}
        buttonLabel={t('RESERVATION__BOOK_RESOURCE')}
        paddingBottom={isScreenOnRoot}
      />
    </View>
  );
};
