/*
 * Describes the messenger to the app's navigation: its rights, its menu entry, how links lead into
 * it, and its screens. Screens are imported inside functions, so their code is loaded only when
 * `load` is called.
 */
import type { Right } from '~/core/buildings';
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/**
 * Shared by the module and its index screen; the menu names a narrower list for managers.
 */
const permissions: Right[] = ['messenger.seeAllMsgEnterprise', 'messenger.writeToResident', 'messenger.writeToManager'];

export const Messenger = {
  module: 'messenger' as const,
  permissions,
  menuConfig: {
    title: t('MESSENGER'),
    icon: 'module-messaging',
    testID: 'mail-button',
    moduleToDisplay: 'messenger',
    managerPermissions: ['messenger.seeAllMsgEnterprise'],
  },
  redirectionConfig: {
    __oldRedirections: ['contact-manager'],
    webPath: 'messenger',
    webConfig: {
      '/personal': { screen: 'conversation', query: '/:messageId' },
      '/manager': { screen: 'conversation', query: '/:messageId' },
    },
    transform: async (key, _, props) => {
      const { postId: messageId, condoId, type } = props;
      // A conversation opens directly only when its id, building and type are all there. Otherwise
      // the props pass unchanged and no screen is forced, which still counts as valid.
      if (key !== 'messenger' || !messageId || !condoId || !type) return { valid: true, props };
      // The link's `postId` goes on under the name `messageId`.
      return { valid: true, screenOverride: 'conversation', props: { messageId, condoId, type } };
    },
  },
  screens: {
    index: {
      load: () => import('./MessengerScreenSelector'),
      title: t('MESSENGER'),
      isRoot: true,
      permissions,
    },
    conversation: {
      load: () => import('./ConversationScreen'),
      title: t('MESSENGER'),
      offlineBanner: true,
      showProgressBar: true,
      isBuildingIconDisabled: true,
    },
    editConversationName: {
      load: () => import('./EditConversationNameScreen'),
      title: t('MESSENGER_CONVERSATION_NAME'),
      offlineBanner: true,
    },
    newMessage: { load: () => import('./MessengerNewMessage'), title: t('NEW_MESSAGE'), showProgressBar: true },
  },
} satisfies ModuleDescriptor;
