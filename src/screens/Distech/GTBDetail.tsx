/*
 * Shows one panel of the connected room at a time, chosen from a menu of what the room can do. The
 * configuration comes from the props and stays as it was read, while the live values and the state
 * of the link come from useOpenRoom. Both are merged into one object for the screens opened from
 * here. While the link isn't connected, an alert offers to reconnect or to leave. Unmounting ends
 * the connection, whichever way the screen is closed.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { PvAlert } from '~/components/PvAlert';
import { PvPageContent } from '~/components/PvPageContent';
import { PvQuickAccessMenu } from '~/components/PvQuickAccessMenu';
import { useCondo } from '~/core/buildings';
import { popToRoot, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { BlindLiveData, GlobalLiveData, LightLiveData, UuidProvider } from '~/platform/kits/distech';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConnectingAlert } from './components/ConnectingAlert';
import { DisconnectedAlert } from './components/DisconnectedAlert';
import type { ControllerState } from './controllerData';
import type { ControllerDevice } from './link/bleEvent';
import { Blind } from './panels/Blind';
import { Fan } from './panels/Fan';
import { Light } from './panels/Light';
import { Temperature } from './panels/Temperature';
import { getFunctionLabel, getRoomFunctions, getRoomName, type RoomFunction } from './roomFunctions';
import { useOpenRoom } from './useOpenRoom';

interface GTBDetailProps
  extends Pick<ControllerState, 'globalConfig' | 'blindConfig' | 'lightConfig' | 'actionConfig'>,
    Pick<ScreenProps, 'componentId' | 'push' | 'setNavTitle' | 'setButtons'> {
  connectedDevice: ControllerDevice;
  IuuidProvider: UuidProvider;
  /**
   * This and the next two are the values read before the screen opened. They only go into
   * useOpenRoom: the panels draw what that hook returns.
   */
  globalLiveConfig_init: GlobalLiveData;
  blindLiveConfig_init: BlindLiveData;
  lightLiveConfig_init: LightLiveData;
  /** Ends the connection, and begins a new search. */
  closeConnection: (device: ControllerDevice) => Promise<void>;
}

/** The light, the blinds, the air and the warmth of the connected room. */
const GTBDetail = ({
  connectedDevice,
  IuuidProvider,
  globalLiveConfig_init,
  blindLiveConfig_init,
  lightLiveConfig_init,
  closeConnection,
  componentId,
  push,
  setNavTitle,
  setButtons,
  ...configuration
}: GTBDetailProps) => {
  const { id: condoId } = useCondo();
  const { room, link, ...values } = useOpenRoom(condoId ?? '', connectedDevice, IuuidProvider, {
    globalLiveConfig: globalLiveConfig_init,
    blindLiveConfig: blindLiveConfig_init,
    lightLiveConfig: lightLiveConfig_init,
  });
  const functions = getRoomFunctions(connectedDevice, ['light', 'temp', 'fan', 'blinds']);
  // A room without any function leaves this undefined, and then no panel is drawn below the menu.
  const [selected, setSelected] = useState(functions[0]);

  const name = getRoomName(connectedDevice);
  useEffect(() => setNavTitle(name), [name, setNavTitle]);
  // An effect event sees the latest props without being a dependency. With closeConnection and the
  // device as dependencies, the cleanup below would also run whenever one of them changed, and
  // would cut the connection while the room is in use.
  const leaveRoom = useEffectEvent(() => void closeConnection(connectedDevice));
  useEffect(() => () => leaveRoom(), []);

  // Put together in each render, so a screen opened from here starts with the values of that
  // render.
  const known = { ...configuration, ...values, connectedDevice };
  usePictureButtons(setButtons, [
    {
      value: 'couch',
      rawImage: true,
      'aria-label': t('GTB_PRESET_TITLE'),
      onPress: () => showModal({ screen: 'distech.configurationList', passProps: { ...known, IuuidProvider } }),
    },
  ]);

  // Gives a handler for one kind of group. The type travels with the values, because the same
  // screen shows lights and blinds.
  const openGroups = (type: 'light' | 'blinds') => () =>
    void push({ screen: 'distech.GTBGroup', passProps: { ...known, type } });
  const { globalConfig, lightConfig, blindConfig } = configuration;
  const { globalLiveConfig, lightLiveConfig, blindLiveConfig } = values;
  // Functions instead of elements, so that only the selected panel is created. The Record type
  // makes the compiler ask for a panel as soon as RoomFunction gets another member.
  const panels: Record<RoomFunction, () => React.ReactNode> = {
    light: () => (
      <Light lightConfig={lightConfig} lightLiveData={lightLiveConfig} goToGroupScreen={openGroups('light')} />
    ),
    temp: () => <Temperature globalConfig={globalConfig} globalLiveData={globalLiveConfig} />,
    fan: () => <Fan globalConfig={globalConfig} globalLiveData={globalLiveConfig} />,
    blinds: () => (
      <Blind
        globalConfig={globalConfig}
        blindConfig={blindConfig}
        blindLiveData={blindLiveConfig}
        goToGroupScreen={openGroups('blinds')}
      />
    ),
  };

  // The groups may be open above.
  const leave = () => room.disconnect().then(() => popToRoot(componentId));
  // A lost link shows the alert with the choice to reconnect; any other state that isn't connected
  // shows the progress, measured by what is known so far. Leaving waits for the disconnection
  // before it returns to the root, and the unmount that follows runs the cleanup above.
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <PvQuickAccessMenu
        bubbleObjects={functions.map((one) => ({
          image: one,
          label: getFunctionLabel(one),
          isSelected: one === selected,
          onPress: () => setSelected(one),
        }))}
      />
      {selected && panels[selected]()}
      <PvAlert
        visible={link !== 'connected'}
        renderBodyWithoutFlex
        renderBody={() =>
          link === 'lost' ? (
            <DisconnectedAlert device={connectedDevice} onReconnect={room.reconnect} onCancel={leave} />
          ) : (
            <ConnectingAlert device={connectedDevice} controller={known} onCancel={leave} />
          )
        }
      />
    </PvPageContent>
  );
};
export default GTBDetail;
