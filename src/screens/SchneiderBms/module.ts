/*
 * Declares the navigation entry of the Schneider feature: the permission it needs, its menu item,
 * its web path and two screens that need a building and are imported on demand.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const SchneiderBms = {
  module: 'schneiderApi' as const,
  permissions: ['schneiderApi.see'],
  menuConfig: { title: t('SCHNEIDER_BMS'), icon: 'module-remote-control' },
  redirectionConfig: { webPath: 'schneiderBms' },
  screens: {
    index: {
      load: () => import('./SchneiderBms'),
      title: t('SCHNEIDER'),
      isRoot: true,
      needsCondo: true,
    },
    nav: { load: () => import('./TopNavigator'), title: t('SCHNEIDER'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
