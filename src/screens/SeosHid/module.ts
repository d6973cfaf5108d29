/*
 * Declares the badge feature for navigation: its permission, menu item, web path and single root
 * screen, imported on demand.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__BADGE');

export const SeosHid = {
  module: 'hid' as const,
  permissions: ['hid.see'],
  menuConfig: { title, icon: 'module-badge' },
  redirectionConfig: { webPath: 'hid' },
  screens: { index: { load: () => import('./SeosHidScreen'), title, isRoot: true, needsCondo: true } },
} satisfies ModuleDescriptor;
