import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const EmergencyContacts = {
  module: 'emergencyContact' as const,
  permissions: ['emergencyContact.see'],
  menuConfig: { title: t('EMERGENCY_CONTACTS'), icon: 'module-useful-contacts' },
  redirectionConfig: {
    webPath: 'emergency-contacts',
    webConfig: { '/': { screen: 'detail', query: '/:contactId' } },
  },
  screens: {
    index: {
      load: () => import('./EmergencyContact'),
      title: t('EMERGENCY_CONTACTS'),
      isRoot: true,
    },
    detail: {
      load: async () => (await import('~/screens/CompaniesDirectory')).loadDirectoryDetail(),
      title: t('EMERGENCY_CONTACT'),
    },
    form: {
      load: () => import('./EmergencyContactForm'),
      title: t('ADD_EMERGENCY_CONTACT'),
      permissions: ['emergencyContact.add'],
    },
    selectBuilding: {
      load: () => import('./EmergencyContactFormSelectBuilding'),
      title: t('BUILDING_AND_OPENING'),
      showProgressBar: true,
    },
  },
} satisfies ModuleDescriptor;
