import type { ModuleDescriptor } from '~/navigation/types';

export const DevicePermission: ModuleDescriptor = {
  module: 'device-permission',
  permissions: [],
  screens: {
    index: { load: () => import('./PermissionRequestScreen'), title: '', fullScreen: true, noNavBar: true },
  },
};
