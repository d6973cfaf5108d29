/*
 * Describes the guest module to the navigation: its menu entry, its web paths and its screens. A
 * screen's code is imported only when its `load` is called. The screens named in `webConfig` are
 * keys of `screens`, and openers join the module's name with such a key, as in `guest.form`, so a
 * renamed key has to change in all of these places.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/**
 * Spread before a screen's own fields, so that a field set there would win over the one from here.
 */
const frame = { subtitle: '', needsCondo: true, showProgressBar: true };

export const Guest = {
  module: 'guest' as const,
  permissions: ['guest.see'],
  menuConfig: { title: t('GUEST__MANAGEMENT'), icon: 'module-guest-management' },
  redirectionConfig: {
    webPath: 'guest-management',
    webConfig: {
      '/active': { screen: 'index' },
      '/guests-list': { screen: 'index' },
      '/add-guest': { screen: 'form' },
      '/guest': { screen: 'guestProfile', query: '/:guestId' },
      '/visit': { screen: 'visitDetails', query: '/:visitId' },
    },
  },
  screens: {
    index: {
      load: () => import('./GuestManagementScreen'),
      title: t('GUEST__MANAGEMENT'),
      isRoot: true,
      regularScreen: true,
      needsCondo: true,
      permissions: ['guest.see'],
    },
    guestList: {
      load: () => import('./GuestListTab'),
      title: t('GUEST__FORM_FIND_GUEST'),
      isModal: true,
      needsCondo: true,
      showProgressBar: true,
    },
    form: {
      ...frame,
      load: () => import('./forms/GuestEditScreen'),
      title: t('GUEST__EDIT_GUEST'),
      isModal: true,
      permissions: ['guest.see'],
    },
    formDuration: {
      ...frame,
      load: () => import('./forms/VisitEditScreen'),
      title: t('VM__EDIT_VISIT'),
      isModal: true,
    },
    formDocuments: {
      ...frame,
      // The documents come after the guest and the visit, hence the 3/3 in the title.
      load: () => import('./forms/DocumentsScreen'),
      title: `${t('GUEST__ADD')} - 3/3`,
      isModal: true,
    },
    guestProfile: { ...frame, load: () => import('./GuestDetailScreen'), title: t('GUEST__PROFILE') },
    formRecurrence: {
      ...frame,
      load: () => import('~/components/RecurringContainer'),
      title: t('RECURRING_VISIT'),
      isModal: true,
    },
    visitDetails: { ...frame, load: () => import('./VisitDetailScreen'), title: t('VM__VISIT_DETAILS') },
  },
} satisfies ModuleDescriptor;
