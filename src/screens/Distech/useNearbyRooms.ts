/*
 * Ties a search for rooms to the life of a screen. One NearbyRooms object is made per mounted
 * screen, opened after mounting and closed on leaving, and its state is passed on with each
 * change. It gets its surroundings as callbacks: asking for permissions, opening the screen of a
 * connected room and telling that location is off.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { usePvAlert } from '~/components/PvAlert';
import { pushScreen } from '~/navigation/operations';
import { openSystemSettings } from '~/platform/systemSettings';
import { useStream } from '~/server/meteor/hooks';
import { color } from '~/theme';
import { t } from '~/translations';
import { NearbyRooms } from './NearbyRooms';
import { requestRoomPermissions } from './requestRoomPermissions';

/** The rooms around the phone, searched for as long as the screen is there. */
export const useNearbyRooms = () => {
  const alert = usePvAlert();
  // The initializer runs for the first render and the object is kept, so a new render doesn't
  // start another search.
  const [nearby] = useState(() => {
    const rooms: NearbyRooms = new NearbyRooms({
      askPermissions: requestRoomPermissions,
      openRoom: ({ connectedDevice, IuuidProvider, controller }) => {
        // The live values are taken out because the room's screen expects them under names that
        // end in _init, as starting values. The rest of the controller goes along unchanged.
        const { globalLiveConfig, blindLiveConfig, lightLiveConfig, ...configuration } = controller;
        return pushScreen({
          screen: 'distech.GTBDetail',
          passProps: {
            ...configuration,
            connectedDevice,
            IuuidProvider,
            globalLiveConfig_init: globalLiveConfig,
            blindLiveConfig_init: blindLiveConfig,
            lightLiveConfig_init: lightLiveConfig,
            closeConnection: rooms.closeConnection,
          },
        });
      },
      // The arrow function is needed: tellLocationIsOff is a const declared further down, and
      // reading it here directly would throw.
      tellLocationIsOff: () => tellLocationIsOff(),
    });
    return rooms;
  });
  const state = useStream(nearby.state, () => nearby.current);

  const tellLocationIsOff = useEffectEvent(() => {
    // While Bluetooth is off, the message about location is held back.
    if (!nearby.current.isBleOn) return;
    const openSettings = () => openSystemSettings('location');
    const buttons = [{ title: t('SETTINGS'), color: color.text.primary, onPress: openSettings }];
    const defaultProps = { title: t('LOCALISATION_OFF_TITLE'), subtitle: t('LOCALISATION_OFF_SUB'), buttons };
    alert?.current?.show({ defaultProps });
  });

  useEffect(() => {
    nearby.open().catch((error) => console.warn('The search for rooms could not begin', error));
    return () => nearby.close();
  }, [nearby]);

  return { ...state, nearby };
};
