/*
 * Shows the plan of a floor with what can be found on it, a search line above and a sheet for the
 * chosen place. FloorMapProvider holds the filters, the floor and the items; this screen itself
 * keeps only the id of the selection. Filters are chosen and bookings made on screens pushed on
 * top, whose results are awaited and then brought back into the map.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AvailabilitySheet, type ChosenPlace } from '~/components/AvailabilitySheet';
import { FloorButtons } from '~/components/FloorPlan';
import { LoadFailure } from '~/components/LoadFailure';
import { PeriodSearchLine } from '~/components/PeriodSearchLine';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { navigateToTab, popScreen, pushActionScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useFloorMapContext } from './Context/FloorMapContext';
import { type FloorMapProps, FloorMapProvider } from './Context/FloorMapProvider';
import { MapComponent } from './components/MapComponent';
import {
  type FloorMapFilters,
  getAvailability,
  getItemId,
  getItemName,
  getNamesOnMap,
  type MapItem,
  toBookingCriteria,
} from './floorMapRules';

/**
 * Only a resource gets a button to book it. Other items still open the sheet, with their name and
 * availability.
 */
const describe = (item: MapItem, book: (resourceId: string) => void): ChosenPlace => ({
  name: getItemName(item),
  availability: getAvailability(item),
  button:
    item.type === 'resource'
      ? { title: t('RESERVATION__BOOK_RESOURCE'), onPress: () => book(item.data.resource._id) }
      : undefined,
});

const FloorMap = () => {
  const { condo } = useCondo();
  const { height } = useWindowDimensions();
  const map = useFloorMapContext();
  const { filters, searchText, currentFloor, items, loading, hasFailed } = map;
  // The id is kept and not the item, because each load brings new objects. Looked up again in
  // every render, the selection shows the latest availability, and the sheet loses its place when
  // the item is no longer among the results.
  const [selectedId, setSelectedId] = useState<string>();
  const selected = items.find((item) => getItemId(item) === selectedId);
  // What was chosen before isn't what is looked for now.
  useEffect(() => setSelectedId(undefined), [filters, searchText]);

  // Waits for the result of the filter screen, closes that screen and only then changes the map.
  const openFilters = async () => {
    const chosen = await pushActionScreen<FloorMapFilters>({ screen: 'floorMap.filters', passProps: { filters } })
      .result;
    await popScreen();
    // Tested as a number because 0 is a valid floor key that a plain truth test would skip. The
    // call is needed besides setMapFilters, since the provider overwrites the floor in the filters
    // with its own.
    if (typeof chosen.floor === 'number') map.setCurrentFloorKey(chosen.floor);
    map.setMapFilters(chosen);
  };
  // The form starts with the period of the map and the chosen resource. Once it gives its result,
  // availability is asked for again, as the booking may have changed it, and the sheet closes. The
  // refresh leaves the filters alone, so the effect above wouldn't clear the selection.
  const book = async (resourceId: string) => {
    const passProps = { ...toBookingCriteria(filters), resourceId };
    await pushActionScreen({ screen: 'reservations.form', passProps }).result;
    map.refresh();
    setSelectedId(undefined);
  };

  // No floor has a plan, so there is nothing to draw, and the user is sent to the list of
  // reservations instead. The check stands after the hooks, which have to run in each render.
  if (!currentFloor) {
    return (
      <PvEmptyData
        title={t('NO_FLOOR_PLANS')}
        buttonText={t('RESERVATION__BOOK_RESOURCE')}
        onPress={() => navigateToTab({ screen: 'reservations.index' })}
      />
    );
  }
  // Said only for a search that has really ended: while loading or after a failure an empty list
  // proves nothing, and without a search text an empty plan is still worth showing. This message
  // replaces the map, so the page of the plan starts anew when the map returns.
  const isNothingFound = Boolean(searchText) && !loading && !hasFailed && items.length === 0;
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <PeriodSearchLine
        period={filters.clean ? undefined : filters}
        onPressFilter={openFilters}
        showBadge={!filters.clean}
        searchText={searchText}
        onChangeText={map.updateSearchQuery}
        suggestions={getNamesOnMap(items)}
      />
      {isNothingFound ? (
        <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
      ) : (
        <View style={gStyles.utils.flex1}>
          <MapComponent
            resources={items}
            floorNumber={currentFloor.key}
            floors={condo?.floors}
            selectedResource={selected}
            onResourceSelected={(item) => setSelectedId(item && getItemId(item))}
          />
          <View style={[styles.floors, { top: height / 4 }]}>
            <FloorButtons
              floors={map.condoFloors}
              currentFloor={currentFloor}
              onChange={({ key }) => map.setCurrentFloorKey(key)}
              disabled={loading}
            />
          </View>
          {hasFailed && (
            <View style={styles.failure}>
              <LoadFailure isFooter onRetry={map.retry} />
            </View>
          )}
          <PvSpinner visible={loading} containerStyle={styles.spinner} />
        </View>
      )}
      <AvailabilitySheet place={selected && describe(selected, book)} paddingBottom />
    </View>
  );
};

/** The plans of the building, floor by floor: what is free at a time, and booked from there. */
const FloorMapScreen = (props: FloorMapProps) => (
  <FloorMapProvider {...props}>
    <FloorMap />
  </FloorMapProvider>
);
export default FloorMapScreen;

/**
 * The buttons and the failure float above the plan, so that it keeps its full size when they come
 * and go.
 */
const styles = StyleSheet.create({
  floors: { position: 'absolute', right: wx(10) },
  failure: {
    ...gStyles.border.roundBorderWithShadow,
    position: 'absolute',
    top: wx(16),
    alignSelf: 'center',
    backgroundColor: color.background.white,
  },
  // The plan can be moved meanwhile.
  spinner: { pointerEvents: 'none' },
});
