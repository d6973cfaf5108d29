import { PvPageContent } from '~/components/PvPageContent';
import { popScreen, pushActionScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { ResaFilterLine } from './components/ResaFilterLine';
import { ResourcesMap } from './components/ResourcesMap';
import { isSameSearch } from './searchCriteria';
import { useCriteria } from './useCriteria';

interface ReservationFloorMapScreenProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  /** What to look for at first. */
  filterCriteria?: ResourceFilterCriteria;
  selectedFloorKey?: number;
}

/** In milliseconds: the filters have slid away before the map is drawn anew. */
const slidingTime = 500;

/** What is free now, on the building's plans. */
const ReservationFloorMapScreen = ({ filterCriteria, ...screen }: ReservationFloorMapScreenProps) => {
  const getFirst = (): ResourceFilterCriteria => ({ criteriaType: 'now', types: [], ...filterCriteria });
  const { criteria, setCriteria, search } = useCriteria(getFirst);
  const openFilters = async () => {
    const { result } = pushActionScreen<ResourceFilterCriteria>({
      screen: 'reservations.formPreference',
      passProps: { filterCriteria: criteria, initialFilterCriteria: getFirst() },
    });
    const chosen = await result;
    await popScreen();
    setTimeout(() => setCriteria(chosen), slidingTime);
  };
  return (
    <PvPageContent>
      <ResaFilterLine
        filters={criteria}
        viewMode="MAP"
        showBadge={!isSameSearch(criteria, getFirst())}
        onPressFilter={openFilters}
        onChangeText={search}
      />
      <ResourcesMap filterCriteria={criteria} {...screen} />
    </PvPageContent>
  );
};
export default ReservationFloorMapScreen;
