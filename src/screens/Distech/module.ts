import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Distech = {
  module: 'distech' as const,
  permissions: ['distech.see'],
  menuConfig: { testID: 'distech-sub-menu', title: t('GTB'), icon: 'module-remote-control' },
  screens: {
    index: { title: t('GTB'), isRoot: true, permissions: ['distech.see'], showCondoPicker: true },
    GTBDetail: { title: '' },
    GTBGroup: { title: '' },
    configurationList: { title: '', isModal: true },
  },
} satisfies ModuleDescriptor;
