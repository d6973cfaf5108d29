/*
 * Registers shared screens under the module name 'screen', each with a title and a function that
 * loads it on request. The loaders come from other folders, so this table holds no screen code
 * itself.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { loadSelectList } from '~/screens/Modals';
import { t } from '~/translations';
import { loadSatisfactionScreen } from './index';

/** Screens that several features push. */
export const Screens = {
  module: 'screen' as const,
  screens: {
    select: { load: loadSelectList, title: t('SELECT') },
    satisfaction: { load: loadSatisfactionScreen, title: t('RATE_SERVICE') },
    condoListOld: { load: () => import('~/shell/condoPicker/CondoPicker'), title: t('SELECT_BUILDING') },
    condoList: {
      load: () => import('~/shell/condoPicker/CondoListPicker'),
      title: t('SELECT_BUILDING'),
      subtitle: '',
    },
    userDetails: {
      // Two steps: the directory's index is imported first, and its own loader then gives the
      // detail screen.
      load: async () => (await import('~/screens/CompaniesDirectory')).loadDirectoryDetail(),
      title: t('TROMBINOSCOPE'),
    },
  },
} satisfies ModuleDescriptor;
