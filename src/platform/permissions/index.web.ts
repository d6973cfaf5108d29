import type { DevicePermission, PermissionStatus, Rationale } from './types';

export type { DevicePermission, PermissionStatus } from './types';

// A browser asks by itself, when something is first used.
export const checkDevicePermission = async (_permission: DevicePermission): Promise<PermissionStatus> => 'granted';
export const requestDevicePermission = async (
  _permission: DevicePermission,
  _rationale?: Rationale,
): Promise<PermissionStatus> => 'granted';
