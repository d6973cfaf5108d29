import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__CONCIERGE');

export const BEA = {
  module: 'conciergerie' as const,
  statsModuleName: 'concierge',
  permissions: ['view.concierge'],
  menuConfig: { testID: 'concierge-sub-menu', title, icon: 'module-concierge' },
  screens: {
    index: { title, isRoot: true, needsCondo: true, showCondoPicker: true, statsModuleName: 'concierge' },
    details: { title },
    upcomingDetails: { title: t('ORDER_DETAILS') },
    serviceDetails: { title },
  },
} satisfies ModuleDescriptor;
