import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const MobileKeys = {
  module: 'assaAbloy' as const,
  redirectionConfig: {
    __oldRedirections: ['mobileKeys'],
    transform: async (key, _, props) =>
      key === 'mobileKeys' ? { valid: true, screenOverride: 'mobileAccess', props: {} } : { valid: true, props },
  },
  screens: {
    mobileAccess: {
      load: () => import('./ProfileMobileAccess'),
      title: t('MOBILE_ACCESS'),
      permissions: ['assaAbloy.use'],
      isModal: true,
    },
    mobileAccessSettings: { load: () => import('./MobileAccessSettings'), title: t('MOBILE_ACCESS') },
    mobileAccessKeyList: {
      load: () => import('./MobileAccessList'),
      title: t('KEYS_LIST'),
      isModal: true,
      needsCondo: true,
    },
    managerMobileAccess: {
      load: () => import('./ManagerMobileAccess'),
      title: t('MOBILE_ACCESS'),
      permissions: ['assaAbloy.createKey'],
    },
    createKey: { load: () => import('./CreateKey'), title: t('CREATE_KEYS'), isModal: true },
  },
} satisfies ModuleDescriptor;
