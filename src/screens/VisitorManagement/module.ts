/*
 * Describes the visitor module to the app's navigation: its permission, menu entry, web path and
 * screens. Each screen's code is imported when its `load` is called. A web link passes through
 * `transform`, which sends a link to one visit to the detail screen and leaves other links as they
 * are.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/**
 * Spread first into each screen but `index`, so a key that a screen sets itself after it wins.
 */
const frame = { subtitle: '', needsCondo: true, showProgressBar: true };

export const VisitorManagement = {
  module: 'visitorManagement' as const,
  statsModuleName: 'visitorManagement',
  permissions: ['visitorManagement.see'],
  menuConfig: { title: t('VM__MODULE'), icon: 'module-guest-management' },
  redirectionConfig: {
    webPath: 'visitor-management',
    webConfig: { '': { screen: 'index', query: '?viewId=viewId&visitorId=visitorId&day=day' } },
    // Without one of `viewId`, `visitorId` and `day` the link stays valid and keeps its props.
    // With all three they move into `visitData`, and `condoId` stands beside it too.
    transform: async (key, _, props) => {
      const isVisit = key === 'visitorManagement' && props.viewId && props.visitorId && props.day;
      if (!isVisit) return { valid: true, props };
      return { valid: true, screenOverride: 'detail', props: { visitData: props, condoId: props.condoId } };
    },
  },
  screens: {
    index: {
      load: () => import('./VisitorManagementScreen'),
      title: t('VM__MODULE'),
      isRoot: true,
      needsCondo: true,
      regularScreen: true,
    },
    visitorList: {
      ...frame,
      load: () => import('./forms/VisitorListModal'),
      title: t('VM__SELECT_VISITOR'),
      isModal: true,
    },
    visitorForm: {
      ...frame,
      load: () => import('./forms/VisitorForm'),
      title: t('VM__EDIT_VISITOR_PROFILE'),
      isModal: true,
    },
    visitForm: { ...frame, load: () => import('./forms/VisitForm'), title: t('EDIT_VISIT'), isModal: true },
    formRecurrence: {
      ...frame,
      load: () => import('~/components/RecurringContainer'),
      title: t('RECURRING_VISIT'),
      isModal: true,
    },
    detail: { ...frame, load: () => import('./detail/DetailScreen'), title: t('VM__VISIT_DETAILS') },
  },
} satisfies ModuleDescriptor;
