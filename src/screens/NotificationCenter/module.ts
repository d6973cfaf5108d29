import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const NotifCenter: ModuleDescriptor = {
  module: 'notificationCenter',
  menuConfig: { title: t('NOTIFICATIONS') },
  screens: { index: { title: t('NOTIFICATIONS'), isRoot: true } },
};
