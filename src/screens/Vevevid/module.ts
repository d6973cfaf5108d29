import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__BADGE');

export const VeveviD = {
  module: 'vevevid' as const,
  permissions: ['vevevid.see'],
  menuConfig: { title, icon: 'module-badge', testID: 'vevevid-sub-menu' },
  redirectionConfig: { webPath: 'vevevid' },
  screens: {
    index: { load: () => import('./VeveviDScreen'), title, isRoot: true, needsCondo: true },
    accessPoints: { load: () => import('./AccessPointsScreen'), title: t('SELECT_ACCESS_POINTS'), isModal: true },
  },
} satisfies ModuleDescriptor;
