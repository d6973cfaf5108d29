import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const modal = { needsCondo: true, isModal: true };
const personalized = { ...modal, title: t('CIRCLES__PERSONALIZED_REQUESTS') };

export const Circles = {
  module: 'circles' as const,
  permissions: ['circles.see'],
  menuConfig: { testID: 'circles-sub-menu', title: t('INTEGRATION_TITLE__CONCIERGE'), icon: 'module-concierge' },
  redirectionConfig: {
    webPath: 'circles',
    webConfig: {
      '/catalogue': { screen: 'index' },
      '/orders': { screen: 'index' },
      '/cart': { screen: 'cart' },
    },
    // The orders are a tab of the root screen.
    transform: async (_key, _extraKey, _data, url) =>
      url?.pathname.includes('/orders') ? { valid: true, props: { ordersAskedAt: Date.now() } } : {},
  },
  screens: {
    index: {
      load: () => import('./CirclesScreen'),
      title: t('INTEGRATION_TITLE__CONCIERGE'),
      needsCondo: true,
      isRoot: true,
    },
    cart: { ...modal, load: () => import('./CartScreen'), title: t('CIRCLES__CART') },
    info: { ...modal, load: () => import('./InfoScreen'), title: t('CIRCLES__INFO') },
    products: { ...modal, load: () => import('./ProductsScreen'), title: t('CIRCLES__PRODUCTS') },
    'products.list': { ...modal, load: () => import('./ProductsListScreen'), title: t('CIRCLES__PRODUCTS_LIST') },
    'products.details': {
      ...modal,
      load: () => import('./ProductsDetailScreen'),
      title: t('CIRCLES__PRODUCTS_DETAILS'),
    },
    'orders.details': {
      load: () => import('./OrdersDetailScreen'),
      title: t('CIRCLES__ORDERS_DETAILS'),
      needsCondo: true,
    },
    'orders.success': {
      ...modal,
      load: () => import('./OrdersSuccessScreen'),
      title: t('CIRCLES__ORDERS_CONFIRMATION'),
    },
    personalized: { ...personalized, load: () => import('./PersonalizedListScreen') },
    'personalized.list': { ...personalized, load: () => import('./PersonalizedFormListScreen') },
    'personalized.form': { ...personalized, load: () => import('./PersonalizedFormScreen') },
    'personalized.submited': {
      ...modal,
      load: () => import('./PersonalizedConfirmation'),
      title: t('CIRCLES__PERSONALIZED_SUBMITTED'),
    },
  },
} satisfies ModuleDescriptor;
