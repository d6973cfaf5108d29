import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const frame = { title: t('PROFILE'), subtitle: '', showProgressBar: true };

export const Profile = {
  module: 'profile' as const,
  redirectionConfig: {
    webPath: 'profile',
    webConfig: {
      '/documents': { screen: 'document' },
      '/buildings': { screen: 'buildingList' },
      '/preferences': { screen: 'notifications' },
      '/notifications': { screen: 'notifications' },
      '/password': { screen: 'editPassword' },
    },
  },
  screens: {
    index: { ...frame, load: () => import('./ProfileScreen'), needsCondo: true, isCtxRoot: true },
    indexOld: { ...frame, load: () => import('./older/OldProfileScreen') },
    editPassword: { load: () => import('./editing/EditPasswordScreen'), title: t('EDIT_PASSWORD'), isModal: true },
    reportMisconduct: { load: () => import('./editing/PvReportMisconduct'), title: t('LAYOUT__MISCONDUCT') },
    edit: { load: () => import('./editing/EditProfile'), title: t('EDIT_PROFILE') },
    interests: { load: () => import('./editing/EditInterests'), title: t('INTERESTS') },
    notifications: { load: () => import('./older/NotificationScreen'), title: t('SETTINGS'), isModal: true },
    emailNotifications_old: {
      load: () => import('./older/MailNotification'),
      title: t('CONFIGURE_EMAIL_NOTIFICATIONS'),
    },
    pushNotifications_old: { load: () => import('./older/PushNotification'), title: t('CONFIGURE_PUSH_NOTIFICATIONS') },
    emailNotifications: {
      load: () => import('./EmailNotificationScreen'),
      needsCondo: true,
      title: t('CONFIGURE_EMAIL_NOTIFICATIONS'),
    },
    pushNotifications: {
      load: () => import('./PushNotificationScreen'),
      needsCondo: true,
      title: t('CONFIGURE_PUSH_NOTIFICATIONS'),
    },
    troubleshootNotifications: {
      load: () => import('./TroubleshootScreen'),
      needsCondo: true,
      title: t('COMMON__TROUBLESHOOTING'),
    },
    troubleshootNotifications_old: {
      load: () => import('./older/TroubleshootOldScreen'),
      needsCondo: true,
      title: t('COMMON__TROUBLESHOOTING'),
    },
    buildingList: { title: t('BUILDING'), load: () => import('./buildings/CondoList') },
    editBuilding: { title: t('BUILDING'), load: () => import('./buildings/EditCondo') },
    editFullname: { load: () => import('./editing/EditFullname'), title: t('EDIT_CONTACT') },
    document: { load: () => import('./documents/ManagerOccupantDocument'), title: t('DOCUMENTS') },
    condoDetail: { title: '', load: () => import('./buildings/ProfileCondoDetail') },
    imageList: { load: () => import('./documents/PvImageListScreen'), title: 'Image list' },
    gedDocument: { load: () => import('./documents/GedDocument'), title: t('DOCUMENTS') },
    devInfo: {
      title: 'Development info',
      load: () => import('./developer/DevInfoScreen'),
      isForDevelopers: true,
    },
    devInfoSelectEnv: {
      title: 'Select environment',
      load: () => import('./developer/DevelopmentEnvScreen'),
      isForDevelopers: true,
    },
    portalSessions: {
      title: t('PORTAL__MANAGE_SESSION'),
      load: () => import('./developer/PortalSessionsScreen'),
      isForDevelopers: true,
    },
  },
} satisfies ModuleDescriptor;
