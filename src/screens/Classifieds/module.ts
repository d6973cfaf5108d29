import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Ads = {
  module: 'classifieds' as const,
  permissions: ['ads.see'],
  menuConfig: { testID: 'ads-sub-menu', badge: ['ads', 'myads'], title: t('ADS'), icon: 'module-ads' },
  redirectionConfig: {
    __oldRedirections: ['ads'],
    webPath: 'ads',
    webConfig: {
      '/main': { screen: 'index' },
      '/personal': { screen: 'index' },
      '': { screen: 'details', query: '/:adsId' },
    },
    transform: async (key, _, props) =>
      key === 'ads'
        ? { valid: true, screenOverride: 'details', props: { adsId: props.postId } }
        : { valid: true, props },
  },
  screens: {
    index: { load: () => import('./AdsScreen'), title: t('ADS'), isRoot: true },
    details: { load: () => import('./AdsDetailsScreen'), title: t('ADS_DETAIL'), showProgressBar: true },
    update: {
      load: () => import('./CreateUpdateAdsScreen'),
      title: t('CREATE_NEW_ADS'),
      isModal: true,
      showProgressBar: true,
    },
  },
} satisfies ModuleDescriptor;
