import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { DevicePermission, PermissionStatus, Rationale } from './types';

export type { DevicePermission, PermissionStatus, Rationale } from './types';

const { CAMERA, ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, BLUETOOTH_SCAN, BLUETOOTH_CONNECT, BLUETOOTH_ADVERTISE } =
  PermissionsAndroid.PERMISSIONS;

/** Before Android 12, Bluetooth needed none. */
const forBluetooth = (...permissions: Permission[]) => (Number(Platform.Version) >= 31 ? permissions : []);

const systemPermissions: Record<DevicePermission, Permission[]> = {
  camera: [CAMERA],
  photoLibrary: [], // the phone's own picker needs none
  location: [ACCESS_FINE_LOCATION],
  coarseLocation: [ACCESS_COARSE_LOCATION],
  bluetooth: forBluetooth(BLUETOOTH_SCAN, BLUETOOTH_CONNECT),
  bluetoothAdvertising: forBluetooth(BLUETOOTH_ADVERTISE),
};

export const checkDevicePermission = async (permission: DevicePermission): Promise<PermissionStatus> => {
  const answers = await Promise.all(systemPermissions[permission].map(PermissionsAndroid.check));
  return answers.every(Boolean) ? 'granted' : 'denied';
};

export const requestDevicePermission = async (
  permission: DevicePermission,
  rationale?: Rationale,
): Promise<PermissionStatus> => {
  for (const asked of systemPermissions[permission]) {
    const answer = await PermissionsAndroid.request(asked, rationale);
    if (answer !== 'granted') return answer === 'denied' ? 'denied' : 'blocked';
  }
  return 'granted';
};
