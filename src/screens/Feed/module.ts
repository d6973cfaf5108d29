import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const home = { title: t('HOME_TAB'), isRoot: true, noNavBar: true, fullScreen: true, showCondoPicker: true };

export const OccupantFeed = {
  module: 'feed' as const,
  statsModuleName: 'feed',
  menuConfig: { testID: 'home-button', title: t('HOME_TAB'), icon: 'module-home-feed' },
  redirectionConfig: {
    __oldRedirections: ['condo_welcome'],
    transform: async (key) =>
      key === 'condo_welcome' ? { valid: true, screenOverride: 'index', props: {} } : { valid: false },
  },
  screens: {
    index: { ...home, statsModuleName: 'feed' },
    onboardingIndex: { ...home, hideTabBar: true },
    multiUser: { title: t('NEW_USERS') },
  },
} satisfies ModuleDescriptor;
