import type { ModuleDescriptor } from '~/navigation/types';
import { loadHome } from '~/screens/Feed';
import { t } from '~/translations';

export const Overview = {
  module: 'overview' as const,
  menuConfig: { testID: 'home-button', title: t('OVERVIEW'), icon: 'module-overview' },
  redirectionConfig: { webPath: 'overview' },
  screens: {
    index: { load: loadHome, title: t('OVERVIEW'), isRoot: true },
    history: { load: () => import('./HistoryScreen'), title: t('HISTORY') },
  },
} satisfies ModuleDescriptor;
