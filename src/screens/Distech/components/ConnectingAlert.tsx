/*
 * Names the room being connected, with a spinner, a cancel button and an icon for each function of
 * the room. An icon is at half opacity until `isLoaded` finds its records in `controller`, so the
 * icons fill in as the parent passes on what was read. Nothing is read or connected here;
 * cancelling is left to `onCancel`.
 */
import { StyleSheet, View } from 'react-native';
import { AlertButton } from '~/components/PvAlert';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import type { ControllerState } from '../controllerData';
import type { ControllerDevice } from '../link/bleEvent';
import { getFunctionLabel, getRoomFunctions, getRoomName, type RoomFunction } from '../roomFunctions';

interface Props {
  device: ControllerDevice;
  /** What is known of the room so far. */
  controller: ControllerState;
  onCancel: () => void;
}

/**
 * A function counts as loaded when both its configuration and its live values are there. With
 * `blindConfig` set to `[]`, blinds stay unloaded even if live values came, since a length of 0 is
 * falsy.
 */
const isLoaded = (name: RoomFunction, controller: ControllerState) => {
  const { blindConfig, blindLiveConfig, lightConfig, lightLiveConfig, globalConfig, globalLiveConfig } = controller;
  if (name === 'blinds') return Boolean(blindConfig?.length && blindLiveConfig);
  if (name === 'light') return Boolean(lightConfig?.length && lightLiveConfig);
  // Fan and temperature share the global records, so their icons change together.
  return Boolean(globalConfig && globalLiveConfig);
};

/** The body of the alert while a room is connected and read. */
export const ConnectingAlert = ({ device, controller, onCancel }: Props) => (
  <View>
    <PvText
      role="heading"
      title={`${t('CONNECTING_TO')}${getRoomName(device)}`}
      style={[gStyles.text.bold16, gStyles.text.center, gStyles.ph16, styles.title]}
    />
    <View style={styles.spinner}>
      <PvSpinner visible isRelative />
    </View>
    <View style={styles.functions}>
      {getRoomFunctions(device, ['blinds', 'light', 'fan', 'temp']).map((name) => (
        <View key={name} accessible={IS_IOS} role="img" aria-label={getFunctionLabel(name)}>
          <PvImage
            name={name}
            size={wx(32)}
            style={isLoaded(name, controller) ? undefined : gStyles.utils.halfOpacity}
          />
        </View>
      ))}
    </View>
    <AlertButton title={t('CANCEL')} color={color.status.red} onPress={onCancel} />
  </View>
);

const styles = StyleSheet.create({
  title: { paddingTop: wx(16) },
  spinner: { height: wx(80) },
  functions: { flexDirection: 'row', justifyContent: 'center', gap: wx(16), paddingBottom: wx(16) },
});
