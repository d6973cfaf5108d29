import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const RequestCenter = {
  module: 'requestCenter' as const,
  permissions: ['requestCenter.see'],
  menuConfig: {
    title: { occupant: t('REQUEST_CENTER_OCCUPANT'), manager: t('REQUEST_CENTER_MANAGER') },
    icon: 'module-request-center',
  },
  redirectionConfig: {
    webPath: 'request-center',
    webConfig: { '': { screen: 'ticketInfo', query: '?ticketId=ticketId' } },
    transform: async (key, _, props) =>
      key === 'requestCenter' && props.ticketId
        ? { valid: true, screenOverride: 'ticketInfo', props: { ticketId: props.ticketId } }
        : { valid: true, props },
  },
  screens: {
    index: {
      load: () => import('./MainRequestCenterScreen'),
      title: t('REQUEST_CENTER'),
      isRoot: true,
      needsCondo: true,
    },
    ticketInfo: {
      load: () => import('./RequestTicketInfoScreen'),
      title: t('DETAILS'),
      needsCondo: true,
      isBottomAreaDisabled: true,
    },
    form: {
      load: () => import('./RequestTicketFormContainer'),
      title: t('DETAILS'),
      permissions: ['requestCenter.create'],
      needsCondo: true,
    },
    managerUpdateCategory: {
      load: () => import('./RequestCategoryUpdate'),
      title: t('RC_CATEGORY_UPDATE'),
      isModal: true,
    },
  },
} satisfies ModuleDescriptor;
