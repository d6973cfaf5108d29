import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const frame = { permissions: ['attendance.see'], needsCondo: true, showCondoPicker: true };

export const Attendance: ModuleDescriptor = {
  module: 'attendance',
  permissions: ['attendance.see'],
  menuConfig: { title: t('ATTENDANCE'), icon: 'module-attendance' },
  redirectionConfig: { webPath: 'attendance', webConfig: { '': { screen: 'index', query: '?date=date' } } },
  screens: {
    index: { ...frame, title: t('ATTENDANCE'), isRoot: true, regularScreen: true },
    settings: { ...frame, title: t('ATTENDANCE__SETTINGS') },
    hybridPolicy: { ...frame, title: t('ATTENDANCE__YOUR_ATTENDANCE_POLICY') },
  },
};
