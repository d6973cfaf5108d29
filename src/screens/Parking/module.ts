import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const frame = { needsCondo: true };

export const Parking = {
  module: 'parking' as const,
  permissions: ['parking.see'],
  menuConfig: { testID: 'wayleadr-sub-menu', title: t('INTEGRATION_TITLE__PARKING'), icon: 'module-parking' },
  redirectionConfig: {
    webPath: 'parking',
    webConfig: {
      '/settings': { screen: 'settings' },
      '/calendar': { screen: 'selectDates' },
      '/create-vehicle': { screen: 'addVehicle' },
    },
  },
  screens: {
    index: {
      ...frame,
      title: t('INTEGRATION_TITLE__PARKING'),
      isRoot: true,
      regularScreen: true,
      load: () => import('./WayleadrScreen'),
    },
    booking: { ...frame, title: t('WAYLEADR__BOOK_SPACE'), load: () => import('./BookingScreen') },
    settings: { ...frame, title: t('SETTINGS'), load: () => import('./SettingsScreen') },
    addVehicle: { ...frame, title: t('WAYLEADR__ADD_VEHICLE_TITLE'), load: () => import('./AddEditVehicleScreen') },
    selectDates: { title: t('WAYLEADR__SELECT_DATES_TITLE'), subtitle: '', load: () => import('./SelectDatesScreen') },
  },
} satisfies ModuleDescriptor;
