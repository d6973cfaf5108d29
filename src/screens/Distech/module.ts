/*
 * Describes the module to the navigation: its permission, its menu entry and its screens.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Distech = {
  module: 'distech' as const,
  permissions: ['distech.see'],
  menuConfig: { testID: 'distech-sub-menu', title: t('GTB'), icon: 'module-remote-control' },
  screens: {
    index: {
      // The import runs only when `load` is called, so reading this descriptor doesn't evaluate
      // the screen's code.
      load: () => import('./GTBNearbySpaces'),
      title: t('GTB'),
      isRoot: true,
      permissions: ['distech.see'],
    },
    GTBDetail: { load: () => import('./GTBDetail'), title: '' },
    GTBGroup: { load: () => import('./GroupScreen'), title: '' },
    configurationList: { load: () => import('./ConfigList'), title: '', isModal: true },
  },
} satisfies ModuleDescriptor;
