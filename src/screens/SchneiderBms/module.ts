import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const SchneiderBms = {
  module: 'schneiderApi' as const,
  permissions: ['schneiderApi.see'],
  menuConfig: { title: t('SCHNEIDER_BMS'), icon: 'module-remote-control' },
  redirectionConfig: { webPath: 'schneiderBms' },
  screens: {
    index: { title: t('SCHNEIDER'), isRoot: true, needsCondo: true, showCondoPicker: true },
    nav: { title: t('SCHNEIDER'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
