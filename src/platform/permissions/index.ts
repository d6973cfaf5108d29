import { check, PERMISSIONS, request } from 'react-native-permissions';
import type { DevicePermission, PermissionStatus, Rationale } from './types';

export type { DevicePermission, PermissionStatus, Rationale } from './types';

const systemPermissions = { camera: PERMISSIONS.IOS.CAMERA, photoLibrary: PERMISSIONS.IOS.PHOTO_LIBRARY };

// iOS itself asks for the others, when they are first used.
const isAsked = (permission: DevicePermission) => permission === 'camera' || permission === 'photoLibrary';

/** Whether the user has allowed it; asks nothing. */
export const checkDevicePermission = async (permission: DevicePermission): Promise<PermissionStatus> =>
  isAsked(permission) ? check(systemPermissions[permission]) : 'granted';

/** Lets the phone ask the user, unless the answer is known. */
export const requestDevicePermission = async (
  permission: DevicePermission,
  _rationale?: Rationale,
): Promise<PermissionStatus> => (isAsked(permission) ? request(systemPermissions[permission]) : 'granted');
