import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const frame = { title: t('PROFILE'), subtitle: '', showCondoPicker: true, showProgressBar: true };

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
    index: { ...frame, load: () => import('./ProfileScreen'), isCtxRoot: true },
    indexOld: frame,
    editPassword: { title: t('EDIT_PASSWORD'), isModal: true },
    reportMisconduct: { title: t('LAYOUT__MISCONDUCT') },
    edit: { title: t('EDIT_PROFILE') },
    interests: { title: t('INTERESTS') },
    notifications: { title: t('SETTINGS'), isModal: true },
    emailNotifications_old: { title: t('CONFIGURE_EMAIL_NOTIFICATIONS') },
    pushNotifications_old: { title: t('CONFIGURE_PUSH_NOTIFICATIONS') },
    emailNotifications: { title: t('CONFIGURE_EMAIL_NOTIFICATIONS') },
    pushNotifications: { title: t('CONFIGURE_PUSH_NOTIFICATIONS') },
    troubleshootNotifications: { title: t('COMMON__TROUBLESHOOTING') },
    troubleshootNotifications_old: { title: t('COMMON__TROUBLESHOOTING') },
    buildingList: { title: t('BUILDING') },
    editBuilding: { title: t('BUILDING') },
    editFullname: { title: t('EDIT_CONTACT') },
    document: { title: t('DOCUMENTS') },
    condoDetail: { title: '' },
    imageList: { title: 'Image list' },
    gedDocument: { title: t('DOCUMENTS') },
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
