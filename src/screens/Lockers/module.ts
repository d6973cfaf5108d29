import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__LOCKERS');

export const VecosAPI = {
  module: 'vecosApi' as const,
  permissions: ['vecosApi.see'],
  menuConfig: { testID: 'vecos-api-sub-menu', title, icon: 'module-lockers' },
  screens: {
    index: { title, isRoot: true, needsCondo: true },
    regularindex: { title, needsCondo: true },
    addLocker: { title: t('VECOSAPI__ADD_LOCKER'), needsCondo: true },
    addLockerSearch: { title: t('VECOSAPI__ADD_LOCKER'), needsCondo: true },
    shareLocker: { title: t('VECOSAPI__SHARE'), needsCondo: true },
    map: { title: t('VECOSAPI__LOCKER_BANKS'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
