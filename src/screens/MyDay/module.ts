import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const MyDay = {
  module: 'myDay' as const,
  permissions: ['myDay.see'],
  menuConfig: { testID: 'my-day-button', title: t('FEED_QA_MYDAY'), icon: 'module-my-day' },
  screens: {
    index: {
      load: () => import('./PrepareMyDayScreen'),
      title: t('FEED_QA_MYDAY'),
      isRoot: true,
      permissions: ['myDay.see'],
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
