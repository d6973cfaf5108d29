import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Company = {
  module: 'companiesDirectory' as const,
  permissions: ['companiesDirectory.see'],
  menuConfig: { title: t('COMPANY_DIRECTORY'), icon: 'module-company-directory' },
  redirectionConfig: { webPath: 'directory', webConfig: { '/companies': { screen: 'index' } } },
  screens: {
    index: {
      load: () => import('./BuildingDirectoryScreen'),
      title: t('COMPANY_DIRECTORY'),
      isRoot: true,
      needsCondo: true,
    },
    edit: {
      load: () => import('./BuildingDirectoryEditCompany'),
      title: t('COMPANY'),
      isModal: true,
      skipPermissions: true,
    },
  },
} satisfies ModuleDescriptor;
