import type { SeenModule } from '~/core/buildings';
import type { ModuleDescriptor, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__RESTAURANT');

/** What the catering operators have in common. */
const operator = <Module extends SeenModule>(
  module: Module,
  testID: string,
  webPath: string,
): Omit<ModuleDescriptor<Module>, 'screens'> => ({
  module,
  permissions: [`${module}.see`],
  menuConfig: { testID, title, icon: 'module-restaurant' },
  redirectionConfig: { webPath },
});

const index = {
  load: () => import('./RIEscreen'),
  title,
  isRoot: true,
  needsCondo: true,
  regularScreen: true,
} satisfies ScreenConfig;

export const RieExalt = {
  ...operator('exalt', 'exalt-sub-menu', 'foodi'),
  screens: { index },
} satisfies ModuleDescriptor;

export const RieSerenest = {
  ...operator('serenest', 'serenest-sub-menu', 'serenestfull'),
  screens: {
    index,
    transactionDetail: { load: () => import('./SerenestTransactionDetailScreen'), title: '', needsCondo: true },
  },
} satisfies ModuleDescriptor;

export const RieSoHappy = {
  ...operator('soHappy', 'soHappy-sub-menu', 'sohappy'),
  screens: {
    index,
    rechargeLink: { load: () => import('./RIESoHappyRechargeLink'), title: t('TOP_UP_ACCOUNT'), needsCondo: true },
  },
} satisfies ModuleDescriptor;

export const RieTimeCheff = {
  ...operator('timecheffull', 'timeCheffull-sub-menu', 'timecheffull'),
  screens: { index },
} satisfies ModuleDescriptor;

/** What the operators' screens open. */
export const RieCommon = {
  module: 'rie' as const,
  screens: {
    menu: { load: () => import('./RIEMenuScreen'), title: t('RIE_MENU'), needsCondo: true },
    settings: { load: () => import('./RIESettings'), title: t('MY_PREF'), needsCondo: true },
    termsWebview: { load: () => import('./RIETermsWebviewScreen'), title: t('GENERAL_TERMS'), needsCondo: true },
    menuDetails: { load: () => import('./RIEMenuDetailsScreen'), title: t('DISH_DETAILS'), needsCondo: true },
    menuList: { load: () => import('./DailyMenuList'), title: '', needsCondo: true },
    transactionHistory: {
      load: () => import('./RIETransactionHistory'),
      title: t('TRANSACTION_HISTORY'),
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;
