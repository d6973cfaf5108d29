import type { ModuleDescriptor } from '~/navigation/types';
import { loadSatisfactionScreen } from '~/screens/Screens';
import { t } from '~/translations';

/** Pickers and small forms that many features open. */
export const Modals = {
  module: 'modal' as const,
  screens: {
    webview: { load: () => import('~/components/PvWebView'), title: '', isModal: true },
    satisfaction: { load: loadSatisfactionScreen, title: t('RATE_SERVICE'), isModal: true },
    reportContent: { load: () => import('./PvReportContent'), title: 'REPORT', isModal: true },
    condoList: { load: () => import('~/shell/condoPicker/CondoPicker'), title: t('SELECT_BUILDING'), isModal: true },
    addPeople: { load: () => import('./AddPeopleScreen'), title: t('LIST_PARTICIPANT'), isModal: true },
    selectUser: { load: () => import('./SelectUser'), title: t('ADD_PARTICIPANTS'), isModal: true },
    contactUser: { load: () => import('./UserContact'), title: '', isModal: true, noNavBar: true },
    imageGallery: { load: () => import('./PvImageGallery'), isModal: true, noNavBar: true, isGalleryModal: true },
    managerPicker: { load: () => import('./ManagerPicker'), title: t('SELECT_MANAGER'), isModal: true },
    newManager: { load: () => import('./AddNewManager'), title: t('ADD_MANAGER'), isModal: true },
    userGroupSelect: { load: () => import('./PvUserGroupModal'), title: t('SELECT'), isModal: true },
    select: { load: () => import('./PvSelectModal'), title: t('SELECT'), isModal: true },
    phoneSelect: { load: () => import('./PvSelectModal'), title: t('SELECT'), isModal: true },
    inputBlock: { load: () => import('./PvInputBlockModal'), title: t('WRITE_COMMENT'), isModal: true },
    multipleSelect: { load: () => import('./PvMultipleSelectModal'), title: t('SELECT'), isModal: true },
    filter: { load: () => import('./PvFilterModal'), title: t('FILTER_BY'), isModal: true },
    phoneContacts: { load: () => import('./PvPhoneContacts'), title: t('ADD_OCCUPANT'), isModal: true },
    perfSecuMonitor: {
      title: t('PERF_SEC_MONITOR'),
      isModal: true,
      isForDevelopers: true,
      load: () => import('./PerfSecuMonitorScreen'),
    },
    joinBuildings: { load: () => import('./JoinBuildings'), title: t('JOIN__BUILDING_TITLE'), isModal: true },
  },
} satisfies ModuleDescriptor;
