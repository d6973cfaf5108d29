import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__GYM');

export const TCG = {
  module: 'dizEruveroruRar' as const,
  permissions: ['dizEruveroruRar.see'],
  menuConfig: { testID: 'tcg-sub-menu', title, icon: 'module-gym' },
  redirectionConfig: { webPath: 'tcgw' },
  screens: {
    index: {
      load: () => import('./TCGGymContainer'),
      title,
      needsCondo: true,
      isRoot: true,
      regularScreen: true,
    },
    'video.categoryDetail': { load: () => import('./TCGVideoCategoryDetailScreen'), title: '', needsCondo: true },
    'class.detail': { load: () => import('./ClassDetailScreen'), title: t('DETAILS'), needsCondo: true },
    filter: { load: () => import('./FilterScreen'), title: t('TCG__FILTER_BY'), needsCondo: true },
    'club.detail': { load: () => import('./ClubDetailScreen'), title: t('TCG__GYM_DISCOVER'), needsCondo: true },
    'activity.detail': { load: () => import('./ActivityDetailScreen'), title: '', needsCondo: true },
    profile: { load: () => import('./TCGProfileScreen'), title: t('TCG__GYM_PROFILE'), needsCondo: true },
    'profile.creditsOffers': { load: () => import('./OffersScreen'), title: t('TCG__BUY_CREDITS'), needsCondo: true },
    'profile.creditsOffers.payment': { load: () => import('./PaymentScreen'), title: '', needsCondo: true },
    subscription: {
      load: () => import('./TCGSubscriptionFormScreen'),
      title: t('TCG__SUBSCRIPTION'),
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
