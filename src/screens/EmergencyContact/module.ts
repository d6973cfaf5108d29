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
    index: { title: t('EMERGENCY_CONTACTS'), isRoot: true, showCondoPicker: true },
    detail: { title: t('EMERGENCY_CONTACT') },
    form: { title: t('ADD_EMERGENCY_CONTACT'), permissions: ['emergencyContact.add'] },
    selectBuilding: { title: t('BUILDING_AND_OPENING'), showProgressBar: true },
  },
} satisfies ModuleDescriptor;
