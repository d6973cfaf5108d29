import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const requestKeys = ['validate_user', 'occupants'];

export const Trombi = {
  module: 'trombi' as const,
  permissions: ['trombi.see'],
  menuConfig: {
    title: { occupant: t('TROMBINOSCOPE'), manager: t('OCCUPANTS') },
    icon: { occupant: 'module-directory', manager: 'module-occupants' },
    menuItemPath: { occupant: 'index', manager: 'managerIndex' },
    badge: ['newUser'],
  },
  redirectionConfig: {
    __oldRedirections: requestKeys,
    webPath: ['directory', 'occupants'],
    transform: async (key, _, props, url, role) => ({
      valid: true,
      rootOverride: role === 'manager' ? 'managerIndex' : 'index',
      // The managers' list opens on those who wait for their validation.
      props: requestKeys.includes(key) || url?.pathname.includes('occupants') ? { selectedTab: 1 } : props,
    }),
  },
  screens: {
    index: {
      load: async () => (await import('~/screens/CompaniesDirectory')).loadDirectory(),
      title: t('TROMBINOSCOPE'),
      isRoot: true,
      statsModuleName: 'directory',
    },
    managerIndex: {
      load: () => import('./ManagerOccupant'),
      title: t('RESIDENT'),
      isRoot: true,
      statsModuleName: 'occupants',
    },
    detail: {
      load: () => import('./ManagerOccupantDetailScreen'),
      title: t('OCCUPANT_PROFILE'),
      permissions: ['trombi.seeOccupantDetails'],
    },
    payments: {
      load: () => import('./ManagerOccupantPayments'),
      title: t('PAYMENTS'),
      permissions: ['trombi.seeOccupantDetails'],
    },
    invite: { load: () => import('./ManagerOccupantInvite'), title: t('OCCUPANT_INVITE'), isModal: true },
    createPromo: {
      load: () => import('./promoCodes/CreatePromoCodeScreen'),
      title: t('PROMO_CODES'),
      isModal: true,
      needsCondo: true,
    },
    promoCodeLimit: { load: () => import('./promoCodes/PromoCodeLimitScreen'), title: t('PROMO_LIMIT') },
    promoCodeDiscount: { load: () => import('./promoCodes/PromoCodeDiscountScreen'), title: t('PROMO_DISCOUNT') },
    // Companies and useful contacts open it too, also for those who don't see the occupants.
    formOpeningTime: { load: () => import('./OpeningTime'), title: t('OPENING_TIMES'), skipPermissions: true },
  },
} satisfies ModuleDescriptor;
