import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSelectInput, type SheetOption } from '~/components/BottomSelectInput';
import { LoadFailure } from '~/components/LoadFailure';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { useCondo } from '~/core/buildings';
import { useGetBuildingByCondoQuery } from '~/graphql';
import { wx } from '~/theme';
import { t } from '~/translations';
import { assignees, whoMay } from '../peopleChoice';
import { byLevel, getFloorFilterLabel, getSites } from '../places';
import { changeFilters, chooseFloors, chooseSites, type TicketFilters, type TicketOrder } from '../ticketFilters';
import { getMainCategories } from '../ticketForm';
import { useFloorsData } from '../useFloorsData';
import { useTicketConfig } from '../useTicketConfig';
import { BottomSelectUsers } from './BottomSelectUsers';
import { FilterChip } from './FilterChip';
import { getCategoryOptions, getPriorityOptions, getStatusOptions } from './ticketOptions';

interface RequestsFilterProps {
  condoId: string;
  filters: TicketFilters;
  orderBy: TicketOrder;
  onChange: (filters: TicketFilters) => void;
  onSortChange: (field: TicketOrder) => void;
}

const declarants = whoMay('create');

/** The chips with which managers narrow the list of tickets and put it in order. */
export const RequestsFilter = ({ condoId, filters, orderBy, onChange, onSortChange }: RequestsFilterProps) => {
  const condo = useCondo(condoId);
  const { data: config, error, refetch } = useTicketConfig(condoId);
  const places = useGetBuildingByCondoQuery({
    variables: { condoId, module: 'requestCenter', gmaoId: '' },
    fetchPolicy: 'no-cache',
  });
  const sites = getSites(places.data);
  const onlySiteId = sites.length === 1 ? sites[0]?._id : undefined;
  const { floors } = useFloorsData(onlySiteId ? [onlySiteId] : (filters.locationIds ?? []));

  if (error) return <LoadFailure isFooter onRetry={() => void refetch().catch(() => undefined)} />;
  if (!config) return <View style={styles.bar} />;

  const change = (changes: TicketFilters) => onChange(changeFilters(filters, changes));
  const people = { condoId, variant: 'rounded', isMultiple: true, placeholder: t('ALL') } as const;

  const orders: SheetOption<TicketOrder>[] = [
    { label: t('LAST_CREATED'), value: 'createdAt' },
    { label: t('LAST_UPDATED'), value: 'updatedAt' },
    { label: t('PRIORITY'), value: 'priorityId' },
  ];
  const floorOptions = condo.checkAvailable('spaceManagement')
    ? [...floors].sort(byLevel).map((floor) => ({ label: getFloorFilterLabel(floor), value: floor._id }))
    : [];

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.bar}
      contentContainerStyle={styles.chips}
    >
      <PvImageTouchable name="reset" size={wx(24)} aria-label={t('RESET_FILTER')} onPress={() => onChange({})} />
      <BottomSelectInput
        variant="rounded"
        modalTitle={t('ORDER_BY')}
        placeholder={t('NO')}
        options={orders}
        value={orderBy}
        onChange={(field) => field && onSortChange(field)}
      />
      <FilterChip
        title={t('STATUS')}
        options={getStatusOptions(config.statuses)}
        value={filters.statusValue}
        onChange={(statusValue) => change({ statusValue })}
      />
      <FilterChip
        isLong
        title={t('CATEGORY')}
        options={getCategoryOptions(getMainCategories(config), condo.info)}
        value={filters.categoryIds}
        onChange={(categoryIds) => change({ categoryIds })}
      />
      <FilterChip
        title={t('PRIORITY')}
        options={getPriorityOptions(config.priorities, condo.info)}
        value={filters.priorityIds}
        onChange={(priorityIds) => change({ priorityIds })}
      />
      <BottomSelectUsers
        {...people}
        modalTitle={t('ASSIGNEE_2')}
        filterCriteria={assignees}
        value={filters.assigneesIds}
        onChange={(assigneesIds) => change({ assigneesIds })}
      />
      <BottomSelectUsers
        {...people}
        modalTitle={t('DECLARANT')}
        filterCriteria={declarants}
        value={filters.declarerIds}
        onChange={(declarerIds) => change({ declarerIds })}
      />
      {sites.length > 1 && (
        <FilterChip
          isLong
          title={t('SUB_BUILDING')}
          options={sites.map(({ _id, label }) => ({ label: label ?? '', value: _id }))}
          value={filters.locationIds}
          onChange={(locationIds) => onChange(chooseSites(filters, locationIds))}
        />
      )}
      {floorOptions.length > 1 && (
        <FilterChip
          isLong
          title={t('FLOOR')}
          options={floorOptions}
          value={filters.floorIds}
          onChange={(floorIds) => onChange(chooseFloors(filters, floorIds, onlySiteId))}
        />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  bar: { flexGrow: 0, height: wx(8) + 44 },
  chips: { height: 44, alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16) },
});
