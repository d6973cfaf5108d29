import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Information = {
  module: 'informations' as const,
  permissions: ['actuality.see'],
  hideWithPermission: ['kesu.see'],
  menuConfig: {
    testID: 'information-sub-menu',
    badge: ['information'],
    icon: 'module-info',
    title: t('INFORMATIONS'),
  },
  redirectionConfig: {
    __oldRedirections: ['actuality'],
    webPath: 'news/information',
    webConfig: { '/': { screen: 'detail', query: '/:newsId' } },
    transform: async (key, _, props) => {
      if (key !== 'actuality' && !props.postId) return { valid: true, props };
      const newsId = props.postId || (props.post as { _id?: string } | undefined)?._id;
      return { valid: true, screenOverride: 'detail', props: { newsId } };
    },
  },
  screens: {
    index: { load: () => import('./InformationScreen'), title: t('INFORMATIONS'), isRoot: true },
    detail: { load: () => import('./InformationDetailScreen'), title: t('INFORMATION_DETAIL') },
    create: {
      load: () => import('./NewInformationScreen'),
      title: t('CREATE_AN_INFORMATION'),
      offlineBanner: true,
      showProgressBar: true,
    },
  },
} satisfies ModuleDescriptor;
