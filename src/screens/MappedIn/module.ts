import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__NAVIGATION');

export const MappedIn = {
  module: 'mappedin' as const,
  permissions: ['mappedin.see'],
  menuConfig: { testID: 'mappedin-sub-menu', title, icon: 'module-navigation' },
  screens: {
    index: { load: () => import('./MappedInScreen'), title, isRoot: true, integrationId: 'mappedInIntegration' },
  },
} satisfies ModuleDescriptor;
