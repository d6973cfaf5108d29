import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const PackId = {
  module: 'packID' as const,
  permissions: ['packID.see'],
  menuConfig: { title: t('INTEGRATION_TITLE__BADGE'), icon: 'module-badge' },
  redirectionConfig: { webPath: 'packId' },
  screens: { index: { title: t('INTEGRATION_TITLE__BADGE'), isRoot: true, needsCondo: true, showCondoPicker: true } },
} satisfies ModuleDescriptor;
