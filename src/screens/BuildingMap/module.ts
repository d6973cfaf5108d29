import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__NAVIGATION');

export const BuildingMap = {
  module: 'buildingMap' as const,
  permissions: ['buildingMap.see'],
  menuConfig: { testID: 'buildingMap-sub-menu', title, icon: 'module-navigation' },
  screens: { index: { load: () => import('./BuildingMapScreen'), title, isRoot: true, needsCondo: true } },
} satisfies ModuleDescriptor;
