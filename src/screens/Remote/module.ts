import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Remote = {
  module: 'remote' as const,
  permissions: ['remote.see'],
  menuConfig: { testID: 'remote-sub-menu', title: t('REMOTE'), icon: 'module-remote-control' },
  screens: { index: { load: () => import('./RemoteScreen'), title: t('REMOTE'), isRoot: true, needsCondo: true } },
} satisfies ModuleDescriptor;
