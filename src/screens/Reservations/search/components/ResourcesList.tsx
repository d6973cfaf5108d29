import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { RowList, type RowListHandle } from '~/components/RowList';
import type { Resource, ResourceFilterCriteria } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type FoundResource, isDeskSearch } from '../foundResources';
import { DelayedComponent } from './DelayedComponent';
import { DeskCard, DeskCardSkeleton } from './DeskCard';
import { PvFlexBottomSheetNew } from './PvFlexBottomSheetNew';
import { ResourceCardPlus, ResourceCardPlusMockUp } from './ResourceCardPlus';

interface ResourcesListProps {
  found: readonly FoundResource[];
  isLoading: boolean;
  filterCriteria: ResourceFilterCriteria;
  start: Date;
  /** The menu bar lies below. */
  isScreenOnRoot?: boolean;
  /** Has to stay the same function. */
  onOpen: (resource: Resource) => void;
}

const getKey = ({ resource }: FoundResource) => resource._id;

const isDesk = ({ resource }: FoundResource) => resource.type === 'workstation';

/** What a search found: desks as a grid, of which one can be chosen, or rooms that open at once. */
export const ResourcesList = (props: ResourcesListProps) => {
  const { found, isLoading, filterCriteria, start, isScreenOnRoot, onOpen } = props;
  const [selectedId, setSelectedId] = useState<string>();
  const toggle = useCallback(({ _id }: Resource) => setSelectedId((former) => (former === _id ? undefined : _id)), []);
  const list = useRef<RowListHandle>(null);
  const firstCriteria = useRef(filterCriteria);
  useEffect(() => {
    if (filterCriteria !== firstCriteria.current) list.current?.scrollToTop();
  }, [filterCriteria]);

  const loading = isDeskSearch(filterCriteria) ? (
    <View style={styles.loading}>
      <DeskCardSkeleton num={9} />
    </View>
  ) : (
    <View style={styles.loading}>
      {[0, 1, 2].map((place) => (
        <ResourceCardPlusMockUp key={place} />
      ))}
    </View>
  );
  if (isLoading) return loading;
  if (found.length === 0) return <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />;

  const desks = found.filter(isDesk);
  const selected = found.find(({ resource }) => resource._id === selectedId)?.resource;
  return (
    <View style={gStyles.utils.flex1}>
      <DelayedComponent
        delay={100}
        fallback={loading}
        style={[gStyles.utils.flex1, desks.length > 0 && styles.columns]}
      >
        {desks.length > 0 ? (
          <RowList
            key="desks"
            ref={list}
            data={desks}
            numColumns={3}
            extraData={selectedId}
            keyExtractor={getKey}
            contentContainerStyle={styles.grid}
            renderItem={({ item: { resource, status, booker } }) => (
              <View style={styles.desk}>
                <DeskCard
                  {...booker}
                  resource={resource}
                  resourceStatus={status}
                  isSelected={resource._id === selectedId}
                  onPress={toggle}
                />
              </View>
            )}
          />
        ) : (
          <RowList
            key="rooms"
            ref={list}
            data={found}
            keyExtractor={getKey}
            contentContainerStyle={styles.rooms}
            renderItem={({ item: { resource, status } }) => (
              <View style={styles.room}>
                <ResourceCardPlus resource={resource} status={status} onPress={onOpen} />
              </View>
            )}
          />
        )}
      </DelayedComponent>
      <PvFlexBottomSheetNew
        resource={selected}
        start={start}
        time={filterCriteria}
        canFavorite
        onOpen={onOpen}
        paddingBottom={isScreenOnRoot}
      />
    </View>
  );
};

// The cards stand in the middle of their columns, with as much room between them as leaves 16 at the sides.
const styles = StyleSheet.create({
  loading: { gap: wx(16), padding: wx(16) },
  columns: { paddingHorizontal: wx(5) },
  grid: { paddingTop: wx(8), paddingBottom: wx(160) },
  desk: { alignItems: 'center', paddingVertical: wx(8) },
  rooms: { paddingVertical: wx(8) },
  room: { paddingHorizontal: wx(16), paddingVertical: wx(8) },
});
