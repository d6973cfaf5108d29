import type { ModuleDescriptor } from '~/navigation/types';

export const DevicePermission: ModuleDescriptor = {
  module: 'device-permission',
  permissions: [],
  screens: { index: { title: '', fullScreen: true, noNavBar: true } },
};
