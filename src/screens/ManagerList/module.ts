import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const ManagerPortfolio = {
  module: 'managerList' as const,
  permissions: ['managerList.seeManager'],
  menuConfig: { title: t('MANAGER'), icon: 'module-managers' },
  screens: {
    index: { load: () => import('./ManagerManager'), title: t('MANAGER'), isRoot: true },
    form: {
      load: () => import('./ManagerManagerForm'),
      title: t('ADD_MANAGER'),
      permissions: ['managerList.addManager'],
    },
    detail: { load: () => import('./ManagerManagerDetailScreen'), title: t('MANAGER_PROFILE') },
  },
} satisfies ModuleDescriptor;
