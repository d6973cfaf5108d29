import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Screens that several features push. */
export const Screens: ModuleDescriptor = {
  module: 'screen',
  screens: {
    select: { title: t('SELECT') },
    satisfaction: { title: t('RATE_SERVICE') },
    condoListOld: { load: () => import('~/shell/condoPicker/CondoPicker'), title: t('SELECT_BUILDING') },
    condoList: {
      load: () => import('~/shell/condoPicker/CondoListPicker'),
      title: t('SELECT_BUILDING'),
      subtitle: '',
    },
    userDetails: { title: t('TROMBINOSCOPE') },
  },
};
