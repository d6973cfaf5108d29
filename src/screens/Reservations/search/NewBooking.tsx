import { useEffect, useMemo, useState } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { getCondoFloorEntities, useCondo } from '~/core/buildings';
import { capitalize, toWord } from '~/core/texts';
import { hasKioskMap } from '~/navigation/shortcuts/MenuShortcutsData';
import type { ScreenProps } from '~/navigation/types';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { ResaFilterLine } from './components/ResaFilterLine';
import { ResourcesListScreenContainer } from './components/ResourcesListScreenContainer';
import { ResourcesMap } from './components/ResourcesMap';
import { getDefaultResourceFilters, isSameSearch } from './searchCriteria';
import { useCriteria } from './useCriteria';

type ViewMode = 'LIST' | 'MAP';

interface NewBookingProps
  extends Pick<ScreenProps, 'push' | 'setButtons'>,
    Partial<Pick<ScreenProps, 'title' | 'setNavTitle'>> {
  /** What to look for at first. */
  filterCriteria?: ResourceFilterCriteria;
  initialViewMode?: ViewMode;
  /** How many there are, until the search has counted them itself. */
  totalCount?: number;
  /** The floor that the map shows first. */
  selectedFloorKey?: number;
  /** The menu bar lies below. */
  isRoot?: boolean;
}

/** Looks for something to book, in a list or on the floor plans. */
const NewBooking = ({ title, setNavTitle, setButtons, push, isRoot, ...given }: NewBookingProps) => {
  const { floors } = useCondo();
  const { criteria, setCriteria, search } = useCriteria(() => ({
    ...getDefaultResourceFilters(),
    ...given.filterCriteria,
  }));
  const [chosenMode, setViewMode] = useState(given.initialViewMode ?? 'LIST');
  const [count, setCount] = useState(given.totalCount ?? 0);

  const hasPlans = useMemo(() => getCondoFloorEntities(floors).length > 0, [floors]);
  const viewMode = hasPlans ? chosenMode : 'LIST';
  const isMap = viewMode === 'MAP';
  usePictureButtons(setButtons, [
    isMap && { value: 'list', 'aria-label': t('LIST'), onPress: () => setViewMode('LIST') },
    !isMap &&
      hasPlans &&
      !hasKioskMap() && { value: 'tabbarPlanVelmor', 'aria-label': t('PLAN'), onPress: () => setViewMode('MAP') },
  ]);
  useEffect(() => () => setButtons([]), [setButtons]);
  useEffect(() => {
    if (title) setNavTitle?.([capitalize(toWord(title)), count && `(${count})`].filter(Boolean).join(' '));
  }, [title, count, setNavTitle]);

  const openFilters = () =>
    push({
      screen: 'reservations.formPreference',
      passProps: {
        filterCriteria: criteria,
        initialFilterCriteria: { ...getDefaultResourceFilters(), types: given.filterCriteria?.types },
        callbackWithNewFilter: setCriteria,
      },
    });
  const content = { push, filterCriteria: criteria, onResourceCountChange: setCount, isScreenOnRoot: isRoot };
  return (
    <PvPageContent>
      <ResaFilterLine
        filters={criteria}
        viewMode={viewMode}
        showBadge={!isSameSearch({ ...criteria, types: undefined }, getDefaultResourceFilters())}
        onPressFilter={openFilters}
        onChangeText={search}
      />
      {isMap ? (
        <ResourcesMap {...content} selectedFloorKey={given.selectedFloorKey} />
      ) : (
        <ResourcesListScreenContainer {...content} />
      )}
    </PvPageContent>
  );
};
export default NewBooking;
