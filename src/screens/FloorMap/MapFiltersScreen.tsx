/*
 * Lets the user choose when things on the floor map have to be free, and whether only favorites
 * count. The screen works on its own copy of the filters: each change goes through changeFilters,
 * and the caller hears of it only when APPLY hands the copy to onDone. Leaving without APPLY
 * therefore changes nothing on the map.
 */
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { getCondoFloorEntities, getCondoNow, getFloorIndex, useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import type { ResourceFilterCriteria } from '~/screens/Booking';
import { PeriodFilter } from '~/screens/Reservations';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { changeFilters, type FloorMapFilters, getDefaultFiltersMap } from './floorMapRules';

interface MapFiltersProps extends Pick<ScreenProps, 'setButtons'> {
  /** As they are now. */
  filters?: FloorMapFilters;
  /**
   * Gets the complete filters, including the floor they came with, not just what was changed.
   */
  onDone?: (filters: FloorMapFilters) => void;
}

/** When things on the floor map have to be free. */
const MapFiltersScreen = ({ filters: before, onDone, setButtons }: MapFiltersProps) => {
  const { id: condoId, condo } = useCondo();
  const scroll = useRef<ScrollViewInstance>(null);
  // Read again in each render, so the limits of the period and the defaults follow the clock of
  // the building and not that of the phone.
  const now = getCondoNow(condoId);
  const floors = getCondoFloorEntities(condo?.floors);
  // The function runs only for the first render. Later changes of the filters in the props don't
  // overwrite what the user is choosing.
  const [filters, setFilters] = useState(() => before ?? getDefaultFiltersMap(now));
  // Takes only the part that changed, such as { favorite: true }, and leaves it to changeFilters
  // to fit it into the rest. The updater form builds on the latest state, so two quick changes
  // don't lose one another.
  const change = (part: Partial<ResourceFilterCriteria>) => setFilters((current) => changeFilters(current, part, now));
  // Puts back the default period and also replaces the floor by the one that getFloorIndex finds
  // for 0; without floors it stays undefined. This too waits for APPLY before it counts.
  const clear = () => setFilters({ ...getDefaultFiltersMap(now), floor: floors[getFloorIndex(floors, 0)]?.key });
  // The button in the bar is disabled while the filters are clean, as there is nothing to clear
  // then.
  useDoneButton(setButtons, clear, { value: t('CLEAR_FILTERS'), disabled: filters.clean });

  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView ref={scroll} contentContainerStyle={gStyles.pb24}>
        <PeriodFilter criteria={filters} now={now} haveHalfDay scroll={scroll} onChange={change} />
        {floors.length > 0 && (
          <>
            <PvHeader title={t('OTHER')} />
            <PvSwitch
              title={t('FAVORITE_ONLY')}
              iconName="starFull"
              iconSize={20}
              value={filters.favorite}
              onValueChange={(favorite) => change({ favorite })}
            />
          </>
        )}
      </ScrollView>
      <View style={styles.panel}>
        <PvButton title={t('APPLY')} onPress={() => onDone?.(filters)} />
      </View>
    </PvPageContent>
  );
};
export default MapFiltersScreen;

const styles = StyleSheet.create({ panel: { ...gStyles.utils.borderShadowNew, padding: wx(16) } });
