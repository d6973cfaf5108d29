/*
 * Describes the badge to the navigation: its permission, menu entry, web path and single screen,
 * whose code is imported only when load is called.
 */
import { popToRoot } from '~/navigation/operations';
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__BADGE');

export const SaltoKS = {
  module: 'saltoKS' as const,
  permissions: ['saltoKS.see'],
  menuConfig: { testID: 'saltoks-sub-menu', title, icon: 'module-lockers' },
  redirectionConfig: {
    webPath: 'saltoKS',
    webConfig: { '': { screen: 'index', query: '?code=code&scope=scope&state=state&iss=iss' } },
    // A sign-in that began over other screens must not return beneath them.
    transform: async (_key, _extraKey, _props, url) => {
      // Awaited, so that the transform gives its result after the stack has been popped. Without a
      // url the stack stays as it is.
      if (url) await popToRoot();
      return {};
    },
  },
  screens: {
    index: {
      load: () => import('./SaltoKSScreen'),
      title,
      isRoot: true,
      needsCondo: true,
      regularScreen: true,
    },
  },
} satisfies ModuleDescriptor;
