import { NativeModules, type Permission, PermissionsAndroid, Platform } from 'react-native';
import { openAlert } from '../alerts';
import type { DevicePermission, PermissionStatus, Rationale } from './types';

export type { DevicePermission, PermissionStatus } from './types';

const { CAMERA, ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, BLUETOOTH_SCAN, BLUETOOTH_CONNECT, BLUETOOTH_ADVERTISE } =
  PermissionsAndroid.PERMISSIONS;

/** Before Android 12, Bluetooth needed none. */
const forBluetooth = (...permissions: Permission[]) => (Number(Platform.Version) >= 31 ? permissions : []);

const systemPermissions: Record<DevicePermission, Permission[]> = {
  camera: [CAMERA],
  photoLibrary: [], // the phone's own picker needs none
  location: [ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION], // Android 12 may ignore who asks for the exact one alone
  backgroundLocation: [], // no kit of Android's asks for it
  bluetooth: forBluetooth(BLUETOOTH_SCAN, BLUETOOTH_CONNECT),
  bluetoothAdvertising: forBluetooth(BLUETOOTH_ADVERTISE),
};

export const checkDevicePermission = async (permission: DevicePermission): Promise<PermissionStatus> => {
  const answers = await Promise.all(systemPermissions[permission].map(PermissionsAndroid.check));
  return answers.every(Boolean) ? 'granted' : 'denied';
};

/** Whatever ends it, the phone's own question follows. React Native says this only before single permissions. */
const explain = async (permission: Permission, { title, message, ...buttons }: Rationale) => {
  const isNeeded = await NativeModules.PermissionsAndroid.shouldShowRequestPermissionRationale(permission);
  if (!isNeeded) return;
  const texts = [buttons.buttonNeutral, buttons.buttonNegative, buttons.buttonPositive].filter(
    (text) => text !== undefined,
  );
  await new Promise<void>((resolve) =>
    openAlert({ title, message, buttons: texts.map((text) => ({ text, onPress: resolve })), onDismiss: resolve }),
  );
};

/** All that belongs to a permission is asked for at once: the user answers one question. */
export const requestDevicePermission = async (
  permission: DevicePermission,
  rationale?: Rationale,
): Promise<PermissionStatus> => {
  const asked = systemPermissions[permission];
  if (rationale && asked[0]) await explain(asked[0], rationale);
  const answers = Object.values(await PermissionsAndroid.requestMultiple(asked));
  if (answers.every((answer) => answer === 'granted')) return 'granted';
  return answers.includes('denied') ? 'denied' : 'blocked';
};
