/*
 * Shows the lockers allocated to the user and offers actions for the selected one in a bar that
 * slides in. The cards only toggle an id; the selected locker is found anew in the query's data on
 * each render, so its lock state and permissions are those of the latest answer. Unlocking goes
 * straight to the service, while giving back is confirmed first, then sent and followed by a
 * renewal of the list.
 */
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { usePvAlert } from '~/components/PvAlert';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { useVecosGetAllocatedLockersQuery, useVecosReleaseLockerMutation } from '~/graphql';
import { pushScreen, showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { color, gStyles, hx, wx } from '~/theme';
import { t } from '~/translations';
import { LockerItem } from './components/LockerItem';
import { SlidingBar } from './components/SlidingBar';
import { VecosAddLockerButton } from './components/VecosAddLockerButton';
import { ACTION_BAR_HEIGHT, VecosLockerActionBar } from './components/VecosLockerActionBar';
import { createLockerSender, renewLockers, unlockLocker } from './lockersService';

/** The lockers that the user rents or shares, to open them and to give them back. */
const VecosMyLockers = () => {
  const condoId = useCondo().id ?? '';
  // Without a building there is nothing to ask for. With one, the cached list shows at once and
  // the network's answer then replaces it.
  const query = useVecosGetAllocatedLockersQuery({
    variables: { condoId },
    skip: !condoId,
    fetchPolicy: 'cache-and-network',
  });
  const [releaseLocker] = useVecosReleaseLockerMutation();
  const [change] = useState(createLockerSender);
  const alert = usePvAlert();
  // Three separate attempts keep the busy states apart: unlocking shows in the action bar,
  // releasing in the bar and in the veil over the page, and renewal in the refresh control.
  const unlocking = useAttempt();
  const releasing = useAttempt();
  const renewal = useAttempt();
  const [selectedId, setSelectedId] = useState<string>();
  // Two callbacks fill these in, in no certain order. Each merges its own number into the former
  // state, so neither wipes out the other's.
  const [heights, setHeights] = useState({ screen: 0, content: 0 });
  const select = useCallback((id: string) => setSelectedId((former) => (former === id ? undefined : id)), []);

  const lockers = query.data?.vecosGetAllocatedLockers ?? [];
  // After a locker is given back and the list renewed, nothing matches the old id, and the bar
  // loses its content without the id being reset.
  const selected = lockers.find(({ Id }) => Id === selectedId);
  // This is also true when nothing is selected, which does no harm as it is read only where a
  // selected locker exists. For a locker shared to the user it is false and hides both releasing
  // and sharing.
  const isOwn = !selected?.SharedToUser;

  const unlock = (lockerId: string) => unlocking.attempt(() => unlockLocker(condoId, lockerId), tellFailure);
  const release = (lockerId: string) =>
    releasing.attempt(async () => {
      await change({
        condoId,
        lockerId,
        send: () => releaseLocker({ variables: { condoId, lockerId } }),
        // The release counts as made when the locker is missing from the list. An empty list
        // passes too, so giving back the last locker is recognised.
        isMade: (left) => left.every(({ Id }) => Id !== lockerId),
      });
      // Runs only after the change has succeeded; the list on the screen still holds the locker
      // until then.
      await renewLockers(condoId);
    }, tellFailure);
  // Nothing is released here: only the button in the alert calls release. If the alert is not
  // mounted, the optional calls end quietly and the locker is kept.
  const confirmRelease = (lockerId: string) =>
    alert?.current?.show({
      defaultProps: {
        title: t('VECOSAPI__RELEASE'),
        subtitle: t('VECOSAPI__RELEASE_ALERT'),
        buttons: [
          {
            title: t('VECOSAPI__RELEASE'),
            color: color.text.lightDark,
            testId: 'vecos-confirm-release-button-id',
            onPress: () => void release(lockerId),
          },
        ],
      },
    });

  // The bar gets its shadow when the content is taller than the part of the page above it. With a
  // page of 700 and a bar of 80, content of 650 exceeds 620 and gives a shadow, while content of
  // 600 does not.
  return (
    <View
      onLayout={({ nativeEvent }) => setHeights((former) => ({ ...former, screen: nativeEvent.layout.height }))}
      style={styles.page}
    >
      <Loaded from={query}>
        <ScrollView
          contentContainerStyle={styles.list}
          onContentSizeChange={(_, content) => setHeights((former) => ({ ...former, content }))}
          refreshControl={
            <PvRefreshControl
              refreshing={renewal.isBusy}
              onRefresh={() => void renewal.attempt(() => renewLockers(condoId))}
            />
          }
        >
          <PvText
            role="heading"
            title={t('VECOSAPI__MYLOCKERS', { count: lockers.length })}
            style={gStyles.text.bold14}
          />
          {lockers.map((locker) => (
            <RowBoundary key={locker.Id}>
              {() => <LockerItem locker={locker} isSelected={locker === selected} onPress={select} />}
            </RowBoundary>
          ))}
          {query.data?.vecosCanAllocate && (
            <VecosAddLockerButton
              inline={lockers.length > 0}
              onPress={() => void pushScreen({ screen: 'vecosApi.addLocker' })}
            />
          )}
        </ScrollView>
      </Loaded>
      <SlidingBar height={ACTION_BAR_HEIGHT + wx(40)} hasShadow={heights.content > heights.screen - ACTION_BAR_HEIGHT}>
        {selected && (
          <VecosLockerActionBar
            isLocked={!selected.isLockerOpen}
            isUnLocking={unlocking.isBusy}
            isRealeasing={releasing.isBusy}
            canRelease={isOwn && Boolean(selected.SelfReleaseAllowed)}
            canShare={isOwn && Boolean(selected.IsShareable)}
            onUnlock={() => void unlock(selected.Id)}
            onRelease={() => confirmRelease(selected.Id)}
            onShare={() => void showModal({ screen: 'vecosApi.shareLocker', passProps: { lockerId: selected.Id } })}
          />
        )}
      </SlidingBar>
      <PvSpinner visible={releasing.isBusy} containerStyle={styles.veil} />
    </View>
  );
};
export default VecosMyLockers;

/**
 * The bottom padding of the list is the bar's height and a little more, so the last card can be
 * scrolled clear of the bar.
 */
const styles = StyleSheet.create({
  page: { ...gStyles.border.top, flex: 1, backgroundColor: color.background.white },
  list: { gap: wx(12), padding: wx(16), paddingBottom: ACTION_BAR_HEIGHT + hx(8) },
  veil: { backgroundColor: color.whiteAlpha },
});
