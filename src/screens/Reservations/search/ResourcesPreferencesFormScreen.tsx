import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { FilterChips } from '~/components/FilterChips';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import { getCondoNow, useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { capitalize, getTextForLang } from '~/core/texts';
import { toggleValue } from '~/core/values';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getIncludedServiceName, Reservation, type ResourceFilterCriteria, useResa } from '~/screens/Booking';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CapacityFilter } from './components/CapacityFilter';
import { PeriodFilter } from './components/PeriodFilter';
import { fitSearchDates, getDefaultResourceFilters, isSameSearch } from './searchCriteria';

interface ResourcesPreferencesFormScreenProps extends Pick<ScreenProps, 'setButtons'> {
  /** The search as it is. */
  filterCriteria?: ResourceFilterCriteria;
  /** Where "Clear" leads back to. */
  initialFilterCriteria?: ResourceFilterCriteria;
  /** Takes the new search, after which the screen closes. Such callers decide about the kinds of resources themselves. */
  callbackWithNewFilter?: (criteria: ResourceFilterCriteria) => void;
  /** Takes the new search and closes the screen. */
  onDone?: (criteria: ResourceFilterCriteria) => void;
}

const desk = 'workstation';

/** Desks are looked for alone. */
const canCombine = (type: string, chosen: readonly string[]) =>
  chosen.length === 0 || (type === desk) === chosen.includes(desk);

/** When something has to be free, and what it has to be like. */
const ResourcesPreferencesFormScreen = (props: ResourcesPreferencesFormScreenProps) => {
  const { filterCriteria, initialFilterCriteria, callbackWithNewFilter, onDone, setButtons } = props;
  const { id: condoId } = useCondo();
  const scroll = useRef<ScrollViewInstance>(null);
  const getNow = () => getCondoNow(condoId);
  const [criteria, setCriteria] = useState(() =>
    fitSearchDates({ ...(initialFilterCriteria ?? getDefaultResourceFilters()), ...filterCriteria }, getNow()),
  );
  const [first] = useState(initialFilterCriteria ?? criteria);
  const change = (part: ResourceFilterCriteria) =>
    setCriteria((former) => fitSearchDates({ ...former, ...part }, getNow()));

  const load = useLoadable(async () => {
    if (!condoId) return;
    const { resaFilterOptions, resaMaxCapacity } = Reservation.data;
    // What can't be had is left out: the time can always be chosen.
    await resaFilterOptions.getResaFilterOptions(condoId).catch(() => undefined);
    await resaMaxCapacity.getResaMaxCapacity(condoId).catch(() => undefined);
  }, [condoId]);
  const options = useResa(condoId, 'resaFilterOptions');
  const maxCapacity = useResa(condoId, 'resaMaxCapacity');

  useDoneButton(setButtons, () => setCriteria(first), {
    value: t('CLEAR_FILTERS'),
    disabled: isSameSearch(criteria, first),
  });
  const apply = () => {
    // Of desks, nobody is asked for how many people.
    const search = criteria.types?.includes(desk) ? { ...criteria, capacity: undefined } : criteria;
    if (onDone) return onDone(search);
    callbackWithNewFilter?.(search);
    return void popScreen();
  };

  if (load.isLoading) return <PvSpinner visible />;
  const { types = [], tags = [], services = [] } = criteria;
  const { typeOptions = [], tagOptions = [], availableServices = [], floorOptions = [], haveHalfDay } = options ?? {};
  return (
    <PvPageContent>
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={gStyles.pb24}>
        <PeriodFilter
          criteria={criteria}
          now={getNow()}
          haveHalfDay={Boolean(haveHalfDay)}
          tellsPastDay
          scroll={scroll}
          onChange={change}
        />
        {!types.includes(desk) && maxCapacity ? (
          <CapacityFilter
            max={maxCapacity}
            capacity={criteria.capacity}
            scroll={scroll}
            onChange={(capacity) => change({ capacity })}
          />
        ) : null}
        {tagOptions.length > 0 && (
          <>
            <PvHeader title={t('RESERVATION__TAGS')} />
            <FilterChips
              options={tagOptions.map((tag) => ({ label: tag, value: tag }))}
              isSelected={(tag) => tags.includes(tag)}
              onPress={(tag) => change({ tags: toggleValue(tags, tag) })}
            />
          </>
        )}
        {!callbackWithNewFilter && typeOptions.length > 0 && (
          <>
            <PvHeader title={t('RESERVATION__RESOURCE_TYPE')} />
            <FilterChips
              options={typeOptions.map((option) => ({
                label: getTextForLang({ ...option }, 'value-') ?? '',
                value: option.key,
                disabled: !canCombine(option.key, types),
              }))}
              isSelected={(type) => types.includes(type)}
              onPress={(type) => change({ types: toggleValue(types, type) })}
            />
          </>
        )}
        {availableServices.length > 0 && (
          <>
            <PvHeader title={t('SERVICES')} />
            <FilterChips
              options={availableServices.map((service) => ({
                label: getIncludedServiceName(service),
                value: service,
              }))}
              isSelected={(service) => services.includes(service)}
              onPress={(service) => change({ services: toggleValue(services, service) })}
            />
          </>
        )}
        <PvHeader title={t('OTHER')} />
        {floorOptions.length > 0 && (
          <>
            <BottomSelectInput<number>
              modalTitle={capitalize(t('RESERVATION__FLOOR'))}
              isChevronEnabled
              style={gStyles.mh16}
              placeholder={t('SELECT')}
              options={floorOptions.map((option) => ({
                label: getTextForLang({ ...option }, 'value-') ?? '',
                value: option.key,
              }))}
              value={typeof criteria.floor === 'number' ? criteria.floor : undefined}
              onChange={(floor) => change({ floor })}
            />
            <PvSwitch
              title={t('FAVORITE_ONLY')}
              iconName="love"
              iconSize={20}
              value={criteria.favorite}
              onValueChange={(favorite) => change({ favorite })}
            />
          </>
        )}
      </ScrollView>
      <View style={styles.panel}>
        <PvButton title={t('APPLY')} onPress={apply} />
      </View>
    </PvPageContent>
  );
};
export default ResourcesPreferencesFormScreen;

const styles = StyleSheet.create({ panel: { ...gStyles.utils.borderShadowNew, padding: wx(16) } });
