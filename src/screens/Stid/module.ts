import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__BADGE');

export const Stid = {
  module: 'stid' as const,
  permissions: ['stid.see'],
  menuConfig: { title, icon: 'module-badge', testID: 'stid-sub-menu' },
  redirectionConfig: { webPath: 'stid' },
  screens: {
    index: {
      load: () => import('./PhoneScreen'),
      title,
      isRoot: true,
      permissions: ['stid.see'],
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
