import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__CONCIERGE');

export const BEA = {
  module: 'conciergerie' as const,
  statsModuleName: 'concierge',
  permissions: ['view.concierge'],
  menuConfig: { testID: 'concierge-sub-menu', title, icon: 'module-concierge' },
  screens: {
    index: {
      title,
      isRoot: true,
      needsCondo: true,
      statsModuleName: 'concierge',
      load: () => import('./BienEtreALaCarte'),
    },
    details: { title, load: () => import('./BEAServicesListDetails') },
    upcomingDetails: { title: t('ORDER_DETAILS'), load: () => import('./BEAUpcomingDetails') },
    serviceDetails: { title, load: () => import('./BEAServiceDetails') },
  },
} satisfies ModuleDescriptor;
