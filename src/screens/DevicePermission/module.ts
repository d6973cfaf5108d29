/*
 * Describes one full-screen page without a navigation bar, whose code is imported only once load
 * runs.
 */
import type { ModuleDescriptor } from '~/navigation/types';

export const DevicePermission = {
  module: 'device-permission' as const,
  permissions: [],
  screens: {
    index: { load: () => import('./PermissionRequestScreen'), title: '', fullScreen: true, noNavBar: true },
  },
} satisfies ModuleDescriptor;
