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
    mobileAccess: { title: t('MOBILE_ACCESS'), permissions: ['assaAbloy.use'], isModal: true },
    mobileAccessSettings: { title: t('MOBILE_ACCESS') },
    mobileAccessKeyList: { title: t('KEYS_LIST'), isModal: true },
    managerMobileAccess: { title: t('MOBILE_ACCESS'), permissions: ['assaAbloy.createKey'] },
    createKey: { title: t('CREATE_KEYS'), isModal: true },
  },
} satisfies ModuleDescriptor;
