/*
 * Describes the lockers' screens, menu entry and permission to the navigation. Each screen's code
 * is imported only when its load is called.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/**
 * Translated once, when this module is first evaluated; the menu and both index screens share the
 * result.
 */
const title = t('INTEGRATION_TITLE__LOCKERS');

/**
 * The keys are part of screen names: MapButton opens 'vecosApi.map', so renaming a key breaks such
 * calls.
 */
export const VecosAPI = {
  module: 'vecosApi' as const,
  permissions: ['vecosApi.see'],
  menuConfig: { testID: 'vecos-api-sub-menu', title, icon: 'module-lockers' },
  screens: {
    index: { title, isRoot: true, needsCondo: true, load: () => import('./VecosMyLockers') },
    regularindex: { title, needsCondo: true, load: () => import('./VecosMyLockers') },
    addLocker: { title: t('VECOSAPI__ADD_LOCKER'), needsCondo: true, load: () => import('./VecosAddLocker') },
    addLockerSearch: {
      title: t('VECOSAPI__ADD_LOCKER'),
      needsCondo: true,
      load: () => import('./VecosAvailableLockers'),
    },
    shareLocker: { title: t('VECOSAPI__SHARE'), needsCondo: true, load: () => import('./VecosShareLocker') },
    map: { title: t('VECOSAPI__LOCKER_BANKS'), needsCondo: true, load: () => import('./VecosMap') },
  },
} satisfies ModuleDescriptor;
