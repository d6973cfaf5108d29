/*
 * Describes the floor map to the navigation: the permission it names, its menu entry and its two
 * screens, whose code is imported only when `load` is called.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const FloorMap = {
  module: 'floorMap' as const,
  permissions: ['reservation.see'],
  menuConfig: { title: t('PLAN'), icon: 'module-map', moduleToDisplay: 'reservations' },
  screens: {
    index: { load: () => import('./FloorMapScreen'), title: t('PLAN'), isRoot: true, needsCondo: true },
    filters: { load: () => import('./MapFiltersScreen'), title: t('RESERVATION__SELECT_PREF') },
  },
} satisfies ModuleDescriptor;
