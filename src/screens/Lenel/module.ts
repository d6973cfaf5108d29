/*
 * Describes the badge to the navigation: its permission, menu entry, redirection and screens,
 * which are imported on demand.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const Lenel = {
  module: 'lenel' as const,
  permissions: ['lenel.see'],
  menuConfig: { testID: 'lenel-sub-menu', title: t('INTEGRATION_TITLE__BADGE'), icon: 'module-badge' },
  redirectionConfig: {
    // A `postId` is taken as the invitation code: 'X1' opens the index with `deeplinkCode` 'X1'
    // and drops the other props. Without one they pass unchanged.
    transform: async (_, __, props) =>
      props.postId
        ? { valid: true, screenOverride: 'index', props: { deeplinkCode: props.postId } }
        : { valid: true, props },
  },
  screens: {
    index: { load: () => import('./LenelScreen'), title: t('INTEGRATION_TITLE__BADGE'), isRoot: true },
    trigger: { load: () => import('./TriggerScreen'), title: t('LENEL__TRIGGER_SCREEN_TITLE') },
    authentication: { load: () => import('./AuthenticationScreen'), title: t('LENEL__AUTHENTICATE_SCREEN_TITLE') },
    unlock: { load: () => import('./UnlockScreen'), title: '' },
  },
} satisfies ModuleDescriptor;
