import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo, useCondoColors } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { getTextForLang } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { Reservation, useResa } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DelayedComponent } from './components/DelayedComponent';
import { ResaFilterLine } from './components/ResaFilterLine';
import { ResourcesRow } from './components/ResourcesRow';
import { ResourceTypeList } from './components/ResourceTypeList';
import { sortTypeOptions } from './resourceTypeCards';
import { getDefaultResourceFilters, isSameSearch } from './searchCriteria';
import { useCriteria } from './useCriteria';
import { useSearchStart } from './useSearchStart';
import { useTakenSlots } from './useTakenSlots';

const FavoritesToggle = ({ isOn, onPress }: { isOn?: boolean; onPress: () => void }) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable onPress={onPress} aria-pressed={Boolean(isOn)} style={styles.toggle}>
      <View style={[styles.circle, { borderColor: primary }]}>
        <PvImage name={isOn ? 'heart_filled' : 'heart_empty'} color="primary" size={wx(32)} />
      </View>
      <PvText title={t('FAVORITE_ONLY')} numberOfLines={1} style={[gStyles.text.bold12, gStyles.mt4]} />
    </PvTouchable>
  );
};

/** All that a building has to book, a row for each kind. */
const ResourcesCatalog = ({ push }: Pick<ScreenProps, 'push'>) => {
  const { id: condoId } = useCondo();
  const { criteria, setCriteria, search } = useCriteria(getDefaultResourceFilters);
  const options = useLoadable(async () => {
    if (condoId && !(await Reservation.data.resaFilterOptions.getResaFilterOptions(condoId))) {
      throw new Error('Nobody knows what can be booked');
    }
  }, [condoId]);
  const start = useSearchStart(condoId, criteria.startDate);
  const slots = useTakenSlots(condoId, criteria, start);
  const { isLoading } = slots;
  const resources = useResa(condoId, 'resources');
  const typeOptions = useResa(condoId, 'resaFilterOptions', (known) => known?.typeOptions);

  const rows = useMemo(
    () =>
      sortTypeOptions(typeOptions ?? []).map((option) => ({ option, criteria: { ...criteria, types: [option.key] } })),
    [typeOptions, criteria],
  );
  const hasMatches = useMemo(
    () => Reservation.helpers.filterResources(resources, criteria).length > 0,
    [resources, criteria],
  );
  const isEmpty = !options.isLoading && !isLoading && (rows.length === 0 || !hasMatches);

  const filterByFavorite = () => setCriteria((former) => ({ ...former, favorite: !former.favorite }));
  const navigateToResourcesFilters = () =>
    push({
      screen: 'reservations.formPreference',
      passProps: {
        filterCriteria: criteria,
        initialFilterCriteria: getDefaultResourceFilters(),
        callbackWithNewFilter: setCriteria,
      },
    });
  const getContent = () => {
    const failed = [options, slots].filter(({ hasFailed }) => hasFailed);
    if (failed.length > 0) return <LoadFailure onRetry={() => failed.forEach(({ retry }) => void retry())} />;
    if (isEmpty) return <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />;
    return rows.map(({ option, criteria: wanted }, place) => (
      <DelayedComponent key={`${option.key} ${condoId}`} delay={place * 200}>
        <ResourcesRow
          push={push}
          title={getTextForLang(option, 'value-') ?? ''}
          resources={resources}
          criteria={wanted}
          start={start}
          isLoading={isLoading}
          totalCount={option.number}
        />
      </DelayedComponent>
    ));
  };

  return (
    <PvPageContent>
      <ResaFilterLine
        filters={criteria}
        showBadge={!isSameSearch(criteria, getDefaultResourceFilters())}
        onPressFilter={navigateToResourcesFilters}
        onChangeText={search}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        refreshControl={<PvRefreshControl refreshing={options.isRefreshing} onRefresh={options.refresh} />}
      >
        {!criteria.searchText && (
          <ResourceTypeList
            push={push}
            typeOptions={rows.map(({ option }) => option)}
            isLoading={options.isLoading}
            prefixComponent={
              rows.length > 0 ? <FavoritesToggle isOn={criteria.favorite} onPress={filterByFavorite} /> : undefined
            }
          />
        )}
        {getContent()}
      </ScrollView>
    </PvPageContent>
  );
};
export default ResourcesCatalog;

const circleSize = wx(72);

const styles = StyleSheet.create({
  toggle: { minWidth: wx(82), alignItems: 'center' },
  circle: {
    width: circleSize,
    height: circleSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: circleSize / 2,
  },
});
