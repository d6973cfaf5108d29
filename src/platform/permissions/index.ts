import { check, PERMISSIONS, request } from 'react-native-permissions';
import type { DevicePermission, PermissionStatus, Rationale } from './types';

export type { DevicePermission, PermissionStatus } from './types';

const { CAMERA, PHOTO_LIBRARY, LOCATION_ALWAYS, LOCATION_WHEN_IN_USE, BLUETOOTH } = PERMISSIONS.IOS;

const systemPermissions = {
  camera: CAMERA,
  photoLibrary: PHOTO_LIBRARY,
  location: LOCATION_WHEN_IN_USE,
  backgroundLocation: LOCATION_ALWAYS,
  bluetooth: BLUETOOTH,
  bluetoothAdvertising: BLUETOOTH,
} as const satisfies Record<DevicePermission, unknown>;

/** Whether the user has allowed it; asks nothing. */
export const checkDevicePermission = async (permission: DevicePermission): Promise<PermissionStatus> =>
  check(systemPermissions[permission]);

/** Lets the phone ask the user, unless the answer is known. */
export const requestDevicePermission = async (
  permission: DevicePermission,
  _rationale?: Rationale,
): Promise<PermissionStatus> => request(systemPermissions[permission]);
