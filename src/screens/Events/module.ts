import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const copy = (record: unknown) => (record ? { ...record } : record);

export const Events = {
  module: 'events' as const,
  permissions: ['actuality.see'],
  statsModuleName: 'informations',
  menuConfig: { badge: ['event'], icon: 'module-events', title: t('EVENTS') },
  redirectionConfig: {
    __oldRedirections: ['event-deleted', 'event-update', 'event-qa'],
    webPath: ['events', 'news/event'],
    webConfig: { '/': { screen: 'detail', query: '/:postId' } },
    transform: async (key, _, props) => {
      if (key === 'event-qa') return { valid: true, screenOverride: 'index', props: {} };
      if (key !== 'event-update') return { valid: true, props };
      const { condoId, post, event, postId } = props;
      return {
        valid: true,
        screenOverride: 'detail',
        props: {
          condoId,
          post: copy(post),
          event: copy(event),
          postId: postId || (event as { _id?: string } | null | undefined)?._id,
        },
      };
    },
  },
  screens: {
    index: {
      load: () => import('./EventScreen'),
      title: t('EVENTS'),
      isRoot: true,
      permissions: ['actuality.see'],
      regularScreen: true,
    },
    addAndEdit: {
      load: () => import('./AddEventModal'),
      title: t('ADD_EVENT'),
      isModal: true,
      showProgressBar: true,
    },
    participants: { load: () => import('./EventParticipantScreen'), title: t('PARTICIPANTS') },
    inviteParticipants: { load: () => import('./EventAddPeopleScreen'), title: t('INVITE_PARTICIPANTS') },
    detail: {
      load: () => import('./EventDetailScreen'),
      title: t('EVENT_DETAIL'),
      permissions: ['actuality.see'],
      showProgressBar: true,
    },
  },
} satisfies ModuleDescriptor;
