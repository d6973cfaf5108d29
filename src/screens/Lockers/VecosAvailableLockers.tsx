/*
 * Lists the free lockers of one group and bank and rents the one that is selected. Only the id of
 * the selection is kept, and the locker is looked up in the latest list, so the button is disabled
 * once that locker is no longer offered. Renting runs in a fixed order: the change is sent, the
 * locker data is renewed, and then the stack goes back to its root.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { useVecosAllocateLockerMutation, useVecosGetAvailableLockersQuery } from '~/graphql';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { AvailableLocker } from './components/AvailableLocker';
import { FiltersBar, type LockerFilter } from './components/FiltersBar';
import { createLockerSender, renewLockers } from './lockersService';

interface VecosAvailableLockersProps extends Pick<ScreenProps, 'componentId'> {
  /** The area, the type and the bank, in this order. */
  filters: readonly LockerFilter[];
}

/** The lockers that are free, to rent one. */
const VecosAvailableLockers = ({ filters, componentId }: VecosAvailableLockersProps) => {
  const condoId = useCondo().id ?? '';
  // The ids are taken by position and the section in the first place is passed over, so another
  // order of the filters would query with the wrong ids.
  const [, lockerGroupId = '', lockerBankId = ''] = filters.map(({ value }) => value);
  // A cached answer could offer lockers that have been rented since, so the list is fetched anew
  // when the screen opens.
  const query = useVecosGetAvailableLockersQuery({
    variables: { condoId, lockerBankId, lockerGroupId },
    fetchPolicy: 'network-only',
  });
  const [allocateLocker] = useVecosAllocateLockerMutation();
  // The function itself is handed to useState, which calls it for the first render and keeps the
  // resulting sender for the later ones.
  const [change] = useState(createLockerSender);
  const { isBusy, attempt } = useAttempt();
  const [selectedId, setSelectedId] = useState<string>();
  // A second press on the same locker clears the selection. The updater reads the former id
  // itself, so the callback keeps its identity and memoised rows need not redraw.
  const select = useCallback((id: string) => setSelectedId((former) => (former === id ? undefined : id)), []);
  const lockers = query.data?.vecosGetAvailableLockers ?? [];
  const selected = lockers.find(({ Id }) => Id === selectedId);

  const rent = (lockerId: string) =>
    attempt(async () => {
      await change({
        condoId,
        lockerId,
        send: () => allocateLocker({ variables: { condoId, lockerId } }),
        // The rental counts as made once the locker is among those passed in.
        isMade: (own) => own.some(({ Id }) => Id === lockerId),
      });
      // If the change rejects, neither this step nor the next is reached, and the user stays on
      // the list.
      await renewLockers(condoId);
      await popToRoot(componentId);
    }, tellFailure);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <FiltersBar filters={filters} />
      <View style={styles.list}>
        <Loaded from={query}>
          <RowList
            data={lockers}
            extraData={selectedId}
            keyExtractor={({ Id }) => Id}
            renderItem={({ item, index }) => (
              <AvailableLocker locker={item} index={index} isSelected={item.Id === selectedId} onPress={select} />
            )}
          />
        </Loaded>
      </View>
      <View style={styles.bar}>
        <PvButton
          title={t('BOOK')}
          disabled={!selected}
          useDisabledStyle
          onPress={() => selected && void rent(selected.Id)}
        />
      </View>
      <PvSpinner visible={isBusy} containerStyle={styles.veil} />
    </PvPageContent>
  );
};
export default VecosAvailableLockers;

const styles = StyleSheet.create({
  list: { ...gStyles.border.top, flex: 1 },
  bar: { ...gStyles.border.top, padding: wx(16) },
  veil: { backgroundColor: color.whiteAlpha },
});
