/*
 * Describes the menu to the navigation: its tab, its web path and one root screen, which is
 * imported when `load` is called.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Menu = {
  module: 'menu' as const,
  menuConfig: { title: t('MENU_TAB'), icon: 'module-navigation' },
  redirectionConfig: { webPath: 'profile' },
  screens: {
    index: {
      load: () => import('./MenuScreen'),
      title: t('MENU__PROFILE'),
      isRoot: true,
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
