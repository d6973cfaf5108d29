/*
 * Describes the laundry room to the navigation: the permission it asks for, its menu entry, and a
 * root and a modal screen that both need a building and are imported on demand.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Laundry = {
  module: 'laundryRoom' as const,
  permissions: ['laundryRoom.see'],
  menuConfig: { testID: 'laundry-sub-menu', title: t('LAUNDRY_ROOM'), icon: 'module-laundry' },
  redirectionConfig: { __oldRedirections: ['laundry'] },
  screens: {
    index: { title: t('LAUNDRY_ROOM'), isRoot: true, needsCondo: true, load: () => import('./LaundryScreen') },
    detail: { title: t('LAUNDRY_ROOM'), isModal: true, needsCondo: true, load: () => import('./LaundryMachineScreen') },
  },
} satisfies ModuleDescriptor;
