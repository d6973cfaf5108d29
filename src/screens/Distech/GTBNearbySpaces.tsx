/*
 * Lets the user find a room nearby and connect to it, once a condo is chosen. The hook holds the
 * state of the search, and this screen turns it into one of several pages: waiting, Bluetooth off,
 * a list, or nothing found. Taps go back to the hook's object, whose changes of state bring the
 * next page.
 */
import { PvAlert } from '~/components/PvAlert';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList } from '~/components/RowList';
import { useCondo } from '~/core/buildings';
import { openSystemSettings } from '~/platform/systemSettings';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConnectingAlert } from './components/ConnectingAlert';
import { RoomCard } from './components/RoomCard';
import { PvBleManager } from './link/PvBluetoothManager';
import { useNearbyRooms } from './useNearbyRooms';

const Nearby = () => {
  const { nearby, isOpening, isBleOn, isAsking, isScanning, rooms, tapped, ...connection } = useNearbyRooms();
  const { connectedDevice, isConnecting, controller } = connection;
  if (isOpening) return <PvSpinner visible />;
  // Going back from the permissions also ends up here, as the state then still says that Bluetooth
  // is off. That is why the button prepares again instead of only opening the settings.
  if (!isBleOn) {
    const activate = async () => {
      void nearby.prepare();
      // Bluetooth's own page doesn't know what the user allows this application.
      const isPoweredOff = (await PvBleManager.getBleState()) === 'PoweredOff';
      // Only a radio that is switched off leads to the Bluetooth page. Any other state, such as a
      // missing permission, goes without a page.
      openSystemSettings(isPoweredOff ? 'bluetooth' : undefined);
    };
    return (
      <PvEmptyData
        title={t('BLUETOOTH_IS_OFF')}
        subtitle={t('BLUETOOTH_IS_OFF_SUB')}
        buttonText={t('ACTVATE_BLUETOOTH')}
        onPress={() => void activate()}
      />
    );
  }

  const getBody = () => {
    // Found rooms come before the spinner, so they can be tapped while the search still runs.
    // Refreshing empties the rooms first, so the spinner takes the place of the list until one is
    // found again. A tap changes none of the rooms, hence the tapped one as extra data.
    if (rooms.length > 0) {
      return (
        <RowList
          data={rooms}
          keyExtractor={({ id }) => id}
          extraData={tapped}
          onRefresh={nearby.scan}
          refreshing={isScanning}
          ListHeaderComponent={<PvHeader title={t('SPACES_LISTED_NEARBY')} />}
          renderItem={({ item }) =>
            // What the room can do isn't known yet.
            item.revision === undefined ? null : (
              <RoomCard room={item} isConnecting={item.id === tapped?.id} onPress={() => nearby.connect(item)} />
            )
          }
        />
      );
    }
    // Asking counts as well: otherwise the page for no results would show before the search has
    // even begun.
    if (isAsking || isScanning) return <PvSpinner visible />;
    return (
      <PvEmptyData
        title={t('NO_CONNECTION_ESTABLISHED')}
        subtitle={t('NO_CONNECTION_ESTABLISHED_SUB')}
        tips={[t('TIP_CHECK_BLE_CONNECTION'), t('TIP_CLOSE_TO_CONTROLLER')]}
        buttonText={t('SEARCH_NEARBY_SPACES')}
        onPress={nearby.scan}
      />
    );
  };

  // The last connected device stays in the state after its connection has ended, so isConnecting
  // decides whether the alert is visible. Before that, only the tapped card shows progress.
  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      {getBody()}
      {connectedDevice && (
        <PvAlert
          visible={isConnecting}
          renderBodyWithoutFlex
          renderBody={() => (
            <ConnectingAlert
              device={connectedDevice}
              controller={controller}
              onCancel={() => nearby.closeConnection(connectedDevice)}
            />
          )}
        />
      )}
    </PvPageContent>
  );
};

/** The rooms around the phone, of which each can be opened and set. */
const GTBNearbySpaces = () =>
  useCondo().id ? <Nearby /> : <CondoPicker hideSelectAll dontDismiss module="distech" right="see" />;
export default GTBNearbySpaces;
