import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** The screen that a notification or shortcut asks for, with its properties; none leaves the choice to the request. */
const findTarget = (key: string, { orderId, postId: serviceId, condoId }: Record<string, unknown>) => {
  const service = { screenOverride: 'serviceDetails', props: { serviceId, condoId } };
  if (key === 'marketPlace' && orderId) return { screenOverride: 'orderDetails', props: { orderId } };
  if (key === 'marketPlace-manager') {
    if (!orderId) return service;
    return { screenOverride: 'managerOrderDetails', props: { orderId, serviceId, condoId, fromOverview: true } };
  }
  return ['marketPlace', 'market-place'].includes(key) && serviceId ? service : undefined;
};

export const Marketplace = {
  module: 'marketPlace' as const,
  permissions: ['marketPlace.see'],
  menuConfig: {
    title: t('MARKET_PLACE'),
    icon: 'module-marketplace',
    testID: 'marketplace-sub-menu',
    badge: ['mp_new_service', 'mp_reservation_complete'],
    menuItemPath: { occupant: 'index', manager: 'managerIndex' },
  },
  redirectionConfig: {
    __oldRedirections: [
      'market-place-tab-manager',
      'market-place-tab',
      'marketPlace-manager',
      'marketPlace',
      'market-place',
    ],
    webPath: 'market-place',
    webConfig: {
      '/upcoming': { screen: 'index' },
      '/service-details': { screen: 'serviceDetails', query: '/:serviceId' },
    },
    transform: async (key, extraKey, props, _, role) => ({
      valid: true,
      props,
      ...(extraKey === 'index' ? undefined : findTarget(key, props)),
      rootOverride: role === 'manager' ? 'managerIndex' : 'index',
    }),
  },
  screens: {
    index: { load: () => import('./MarketScreen'), title: t('MARKET_PLACE'), isRoot: true },
    managerIndex: {
      load: () => import('./orders/MarketPlaceDetail'),
      title: t('MARKET_PLACE'),
      isRoot: true,
    },
    serviceDetails: { load: () => import('./orderForm/MarketServiceDetail'), title: t('MARKET_PLACE_SERVICE_DETAIL') },
    categoriesSelector: {
      load: () => import('./catalogue/MarketCategoriesSelector'),
      title: t('BASKET_CAT_SELECTOR'),
    },
    basket: { load: () => import('./paying/MarketBasketScreen'), title: t('BASKET') },
    basketItem: { load: () => import('./paying/MarketBasketItem'), title: t('BASKET') },
    bookSummary: {
      load: () => import('./paying/MarketBookSummary'),
      title: t('SUMMARY'),
      isModal: true,
      skipPermissions: true,
    },
    termsAndConditions: {
      load: () => import('./paying/TermsAndConditions'),
      title: t('READ_AND_AGREE'),
      skipPermissions: true,
    },
    orderDetails: { load: () => import('./orders/MarketOrderDetails'), title: t('ORDER_DETAILS') },
    managerOrderDetails: {
      load: () => import('./orders/MarketPlaceManagerOrderDetails'),
      title: t('ORDER_DETAILS'),
    },
    orderCancel: { load: () => import('./orders/MarketOrderRecurringCancel'), title: t('CANCEL_ORDER') },
    orderRecurringList: {
      load: () => import('./orders/MarketOrderRecurringList'),
      title: t('RECURRING_SCHEDULE'),
      isModal: true,
    },
  },
} satisfies ModuleDescriptor;
