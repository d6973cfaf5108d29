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
    index: {
      load: () => import('./WalletScreen'),
      title: t('WALLET'),
      isRoot: true,
      needsCondo: true,
    },
    payzenWrapper: { load: () => import('./payment/PaymentWrapperNew'), title: t('PAYMENTS'), skipPermissions: true },
    cardDetails: { load: () => import('./cards/WalletCardDetails'), title: t('CARDS_DETAILS') },
    transactions: {
      load: () => import('./history/WalletTransactions'),
      title: t('TRANSAC_HISTORY_TAB'),
      needsCondo: true,
    },
    creditHistory: {
      load: () => import('./credits/PvOccupantCreditsHistory'),
      title: t('OCCUPANTS__CREDIT_TRANSAC'),
      isModal: true,
      needsCondo: true,
    },
    creditPerResource: {
      load: () => import('./credits/PvCreditsPerResource'),
      title: t('COMPANIES__CREDITS_PER_RESOURCE'),
      isModal: true,
      skipPermissions: true,
      needsCondo: true,
    },
    selectResource: {
      load: () => import('./credits/PvCreditResourceSelect'),
      title: t('SELECT_RESOURCES'),
      isModal: true,
      skipPermissions: true,
    },
    rentalPayment: {
      load: () => import('./rent/RentalPayment'),
      title: t('OCCUPANTS__RENTAL_PAYMENT'),
      needsCondo: true,
    },
    addCredits: {
      load: () => import('./credits/PvOccupantAddCredits'),
      title: t('ADD_CREDITS'),
      skipPermissions: true,
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
