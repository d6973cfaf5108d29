import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Sample rooms for showing the building automation. */
export const GTBDemo = {
  module: 'gtb_demo' as const,
  permissions: ['gtb_demo.see'],
  menuConfig: { testID: 'gtb-sub-menu', title: t('GTB'), icon: 'module-remote-control' },
  screens: {
    index: { title: t('GTB'), isRoot: true, showCondoPicker: true },
    nearbySpaces: { title: t('ALL_NEARBY_SPACES'), isModal: true },
    favoriteList: { title: t('FAVORITE_SPACES'), isModal: true },
    allSpaces: { title: t('ALL_SPACES'), isModal: true },
    detail: { title: '' },
  },
} satisfies ModuleDescriptor;
