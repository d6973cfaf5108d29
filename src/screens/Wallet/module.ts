import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';
import { findWalletTarget } from './redirection';

export const Wallet = {
  module: 'digitalWallet' as const,
  permissions: ['wallet.see'],
  menuConfig: { testID: 'wallet-sub-menu', title: t('WALLET'), icon: 'wallet' },
  redirectionConfig: {
    __oldRedirections: ['wallet'],
    webPath: 'wallet',
    webConfig: { '/transactions': { screen: 'transactions' } },
    transform: findWalletTarget,
  },
  screens: {
    index: { title: t('WALLET'), isRoot: true, showCondoPicker: true },
    payzenWrapper: { load: () => import('./PaymentWrapperNew'), title: t('PAYMENTS'), skipPermissions: true },
    cardDetails: { title: t('CARDS_DETAILS') },
    transactions: { title: t('TRANSAC_HISTORY_TAB') },
    creditHistory: { title: t('OCCUPANTS__CREDIT_TRANSAC'), isModal: true },
    creditPerResource: { title: t('COMPANIES__CREDITS_PER_RESOURCE'), isModal: true, skipPermissions: true },
    selectResource: { title: t('SELECT_RESOURCES'), isModal: true, skipPermissions: true },
    rentalPayment: { title: t('OCCUPANTS__RENTAL_PAYMENT') },
    addCredits: { title: t('ADD_CREDITS'), skipPermissions: true },
  },
} satisfies ModuleDescriptor;
