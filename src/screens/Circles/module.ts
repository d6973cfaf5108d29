import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const personalized = { title: t('CIRCLES__PERSONALIZED_REQUESTS'), needsCondo: true, isModal: true };

export const Circles = {
  module: 'circles' as const,
  permissions: ['circles.see'],
  menuConfig: { testID: 'circles-sub-menu', title: t('INTEGRATION_TITLE__CONCIERGE'), icon: 'module-concierge' },
  redirectionConfig: {
    webPath: 'circles',
    webConfig: {
      '/catalogue': { screen: 'index' },
      '/orders': { screen: 'products' },
      '/cart': { screen: 'cart' },
    },
  },
  screens: {
    index: { title: t('INTEGRATION_TITLE__CONCIERGE'), needsCondo: true, isRoot: true },
    cart: { title: t('CIRCLES__CART'), needsCondo: true, isModal: true },
    info: { title: t('CIRCLES__INFO'), needsCondo: true, isModal: true },
    products: { title: t('CIRCLES__PRODUCTS'), needsCondo: true, isModal: true },
    'products.list': { title: t('CIRCLES__PRODUCTS_LIST'), needsCondo: true, isModal: true },
    'products.details': { title: t('CIRCLES__PRODUCTS_DETAILS'), needsCondo: true, isModal: true },
    'orders.details': { title: t('CIRCLES__ORDERS_DETAILS'), needsCondo: true },
    'orders.success': { title: t('CIRCLES__ORDERS_CONFIRMATION'), needsCondo: true, isModal: true },
    personalized,
    'personalized.list': personalized,
    'personalized.form': personalized,
    'personalized.submited': { ...personalized, title: t('CIRCLES__PERSONALIZED_SUBMITTED') },
  },
} satisfies ModuleDescriptor;
