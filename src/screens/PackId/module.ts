import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__BADGE');

export const PackId = {
  module: 'packID' as const,
  permissions: ['packID.see'],
  menuConfig: { title, icon: 'module-badge' },
  redirectionConfig: { webPath: 'packId' },
  screens: { index: { load: () => import('./PackIdScreen'), title, isRoot: true, needsCondo: true } },
} satisfies ModuleDescriptor;
