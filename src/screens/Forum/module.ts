/*
 * Describes the forum to the navigation: its permission, menu entry, links and screens, which are
 * imported when their load function is called.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Forum = {
  module: 'forum' as const,
  permissions: ['forum.seeSubject'],
  menuConfig: { testID: 'forum-sub-menu', badge: ['forum', 'myforum'], icon: 'module-forum', title: t('FORUM') },
  redirectionConfig: {
    webPath: 'forum',
    webConfig: { '/personal': { screen: 'index' }, '/': { screen: 'details', query: '/:postId' } },
    // A forum link with a postId goes to the details screen with three props, typePost being
    // renamed to type. Other input keeps its props and gets no screen override, and it still
    // counts as valid.
    transform: async (key, _, props) => {
      const { postId, condoId, typePost: type } = props;
      if (key !== 'forum' || !postId) return { valid: true, props };
      return { valid: true, screenOverride: 'details', props: { postId, condoId, type } };
    },
  },
  screens: {
    index: { load: () => import('./ForumScreen'), title: t('FORUM'), isRoot: true },
    details: { load: () => import('./ForumDetailHook'), title: t('FORUM'), showProgressBar: true },
    create: { load: () => import('./CreateUpdateTopicHook'), title: '', isModal: true, showProgressBar: true },
    votesDetail: { load: () => import('./VotesDetailScreen'), title: t('VOTERS') },
  },
} satisfies ModuleDescriptor;
