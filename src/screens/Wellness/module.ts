import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__GYM');

export const Wellness = {
  module: 'wellness' as const,
  permissions: ['wellness.see'],
  menuConfig: { testID: 'welness-sub-menu', title, icon: 'module-gym' },
  redirectionConfig: { __oldRedirections: ['gym'], webPath: 'wellness' },
  screens: {
    index: { load: () => import('./GymIndex'), title, needsCondo: true, isRoot: true, regularScreen: true },
    profile: { load: () => import('./GymProfile'), title, needsCondo: true },
    form: { load: () => import('./GymForm'), title: 'Espace forme', needsCondo: true },
    gift: { load: () => import('./GymGift'), title: "Séance d'essai", needsCondo: true },
    price: { load: () => import('./GymPrice'), title: 'Adhésion', needsCondo: true },
    detail: { load: () => import('./GymDetail'), title: t('DETAILS'), needsCondo: true },
    activities: { load: () => import('./GymActivitiesScreen'), title: t('DETAILS'), needsCondo: true },
    history: { load: () => import('./GymHistory'), title: t('HISTORY'), needsCondo: true },
    typeSelector: { load: () => import('./TypesSelector'), title: t('SELECT_RESOURCE_TYPE'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
