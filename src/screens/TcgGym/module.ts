import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__GYM');

export const TCG = {
  module: 'dizEruveroruRar' as const,
  permissions: ['dizEruveroruRar.see'],
  menuConfig: { testID: 'tcg-sub-menu', title, icon: 'module-gym' },
  redirectionConfig: { webPath: 'tcgw' },
  screens: {
    index: { title, needsCondo: true, isRoot: true, regularScreen: true },
    'video.categoryDetail': { title: '', needsCondo: true },
    'class.detail': { title: t('DETAILS'), needsCondo: true },
    filter: { title: t('TCG__FILTER_BY'), needsCondo: true },
    'club.detail': { title: t('TCG__GYM_DISCOVER'), needsCondo: true },
    'activity.detail': { title: '', needsCondo: true },
    profile: { title: t('TCG__GYM_PROFILE'), needsCondo: true },
    'profile.creditsOffers': { title: t('TCG__BUY_CREDITS'), needsCondo: true },
    'profile.creditsOffers.payment': { title: '', needsCondo: true },
    subscription: { title: t('TCG__SUBSCRIPTION'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
