import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Forum: ModuleDescriptor = {
  module: 'forum',
  permissions: ['forum.seeSubject'],
  menuConfig: { testID: 'forum-sub-menu', badge: ['forum', 'myforum'], icon: 'module-forum', title: t('FORUM') },
  redirectionConfig: {
    webPath: 'forum',
    webConfig: { '/personal': { screen: 'index' }, '/': { screen: 'details', query: '/:postId' } },
    transform: async (key, _, props) => {
      const { postId, condoId, typePost: type } = props;
      if (key !== 'forum' || !postId) return { valid: true, props };
      return { valid: true, screenOverride: 'details', props: { postId, condoId, type } };
    },
  },
  screens: {
    index: { title: t('FORUM'), isRoot: true, showCondoPicker: true },
    details: { title: t('FORUM'), showProgressBar: true },
    create: { title: '', isModal: true, showProgressBar: true },
    votesDetail: { title: t('VOTERS') },
  },
};
