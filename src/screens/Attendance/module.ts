/*
 * Describes the attendance module to the navigation: its menu entry, its web path and its three
 * screens, of which index is the root. Each screen is imported only when its load function is
 * called.
 */
import type { ModuleDescriptor, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';

/**
 * Spread first into each screen, so that a screen can still override a permission or the need for
 * a condo.
 */
const frame = { permissions: ['attendance.see'], needsCondo: true } satisfies Partial<ScreenConfig>;

export const Attendance = {
  module: 'attendance' as const,
  permissions: ['attendance.see'],
  menuConfig: { title: t('ATTENDANCE'), icon: 'module-attendance' },
  redirectionConfig: { webPath: 'attendance', webConfig: { '': { screen: 'index', query: '?date=date' } } },
  screens: {
    index: {
      ...frame,
      load: () => import('./AttendanceScreen'),
      title: t('ATTENDANCE'),
      isRoot: true,
      regularScreen: true,
    },
    settings: { ...frame, load: () => import('./AttendanceSettingsScreen'), title: t('ATTENDANCE__SETTINGS') },
    hybridPolicy: {
      ...frame,
      load: () => import('./AttendancePolicyScreen'),
      title: t('ATTENDANCE__YOUR_ATTENDANCE_POLICY'),
    },
  },
} satisfies ModuleDescriptor;
