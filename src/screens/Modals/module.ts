import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Pickers and small forms that many features open. */
export const Modals: ModuleDescriptor = {
  module: 'modal',
  screens: {
    webview: { title: '', isModal: true },
    satisfaction: { title: t('RATE_SERVICE'), isModal: true },
    reportContent: { load: () => import('./PvReportContent'), title: 'REPORT', isModal: true },
    condoList: { load: () => import('~/shell/condoPicker/CondoPicker'), title: t('SELECT_BUILDING'), isModal: true },
    addPeople: { title: t('LIST_PARTICIPANT'), isModal: true },
    selectUser: { title: t('ADD_PARTICIPANTS'), isModal: true },
    contactUser: { title: '', isModal: true, noNavBar: true },
    imageGallery: { load: () => import('./PvImageGallery'), isModal: true, noNavBar: true, isGalleryModal: true },
    managerPicker: { title: t('SELECT_MANAGER'), isModal: true },
    newManager: { title: t('ADD_MANAGER'), isModal: true },
    userGroupSelect: { title: t('SELECT'), isModal: true },
    select: { load: () => import('./PvSelectModal'), title: t('SELECT'), isModal: true },
    phoneSelect: {
      load: () => import('~/components/PvPhoneInput/PvPhoneCountryModal'),
      title: t('SELECT'),
      isModal: true,
    },
    inputBlock: { title: t('WRITE_COMMENT'), isModal: true },
    multipleSelect: { title: t('SELECT'), isModal: true },
    filter: { title: t('FILTER_BY'), isModal: true },
    phoneContacts: { load: () => import('./PvPhoneContacts'), title: t('ADD_OCCUPANT'), isModal: true },
    perfSecuMonitor: {
      title: t('PERF_SEC_MONITOR'),
      isModal: true,
      isForDevelopers: true,
      load: () => import('./PerfSecuMonitorScreen'),
    },
    joinBuildings: { title: t('JOIN__BUILDING_TITLE'), isModal: true },
  },
};
