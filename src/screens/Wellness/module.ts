import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__GYM');

export const Wellness = {
  module: 'wellness' as const,
  permissions: ['wellness.see'],
  menuConfig: { testID: 'welness-sub-menu', title, icon: 'module-gym' },
  redirectionConfig: { __oldRedirections: ['gym'], webPath: 'wellness' },
  screens: {
    index: { title, needsCondo: true, isRoot: true, regularScreen: true },
    profile: { title, needsCondo: true },
    form: { title: 'Espace forme', needsCondo: true },
    gift: { title: "Séance d'essai", needsCondo: true },
    price: { title: 'Adhésion', needsCondo: true },
    detail: { title: t('DETAILS'), needsCondo: true },
    activities: { title: t('DETAILS'), needsCondo: true },
    history: { title: t('HISTORY'), needsCondo: true },
    typeSelector: { title: t('SELECT_RESOURCE_TYPE'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
