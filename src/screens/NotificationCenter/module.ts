import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const NotifCenter = {
  module: 'notificationCenter' as const,
  menuConfig: { title: t('NOTIFICATIONS') },
  screens: {
    index: { load: () => import('./NotificationCenterScreen'), title: t('NOTIFICATIONS'), isRoot: true },
  },
} satisfies ModuleDescriptor;
