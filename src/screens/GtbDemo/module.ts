import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Sample rooms for showing the building automation. */
export const GTBDemo = {
  module: 'gtb_demo' as const,
  permissions: ['gtb_demo.see'],
  menuConfig: { testID: 'gtb-sub-menu', title: t('GTB'), icon: 'module-remote-control' },
  screens: {
    index: { load: () => import('./GTBDemoScreen'), title: t('GTB'), isRoot: true },
    nearbySpaces: { load: () => import('./GTBDemoNearbySpaces'), title: t('ALL_NEARBY_SPACES'), isModal: true },
    favoriteList: { load: () => import('./GTBFavoriteList'), title: t('FAVORITE_SPACES'), isModal: true },
    allSpaces: { load: () => import('./GTBAllSpaces'), title: t('ALL_SPACES'), isModal: true },
    detail: { load: () => import('./GTBDemoDetail'), title: '' },
  },
} satisfies ModuleDescriptor;
