import type { ModuleDescriptor } from '~/navigation/types';
import { loadHome } from '~/screens/Feed';
import { t } from '~/translations';

const postKeys = ['newFeed', 'newFeed-occupant'];

/** The building's own posts. */
export const Kesu = {
  module: 'kesu' as const,
  permissions: ['kesu.see'],
  statsModuleName: 'feed',
  menuConfig: { title: t('HOME_TAB'), icon: 'module-home-feed' },
  redirectionConfig: {
    __oldRedirections: postKeys,
    webPath: 'feed',
    webConfig: { '/': { screen: 'details', query: '?id=postId' } },
    transform: async (key, _, props) =>
      postKeys.includes(key)
        ? { valid: true, screenOverride: 'details', props: { postId: props.postId, condoId: props.condoId } }
        : { valid: false, props },
  },
  screens: {
    index: {
      load: loadHome,
      title: t('HOME_TAB'),
      isRoot: true,
      noNavBar: true,
      fullScreen: true,
      statsModuleName: 'feed',
      // The tab stays open when a building without posts is chosen, which has another home.
      skipPermissions: true,
    },
    poll: { load: () => import('./AddPollScreen'), title: t('ADD_POLL'), isModal: true },
    create: { load: () => import('./CreateKesuPostScreen'), title: t('CREATE_POST'), isModal: true },
    schedule: { load: () => import('./SchedulePost'), title: 'Schedule post' },
    preview: { load: () => import('./PreviewScreen'), title: t('PREVIEW'), permissions: ['kesu.add'] },
    details: { load: () => import('./KesuDetailScreen'), title: '', noNavBar: true },
  },
} satisfies ModuleDescriptor;
