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

const index = { title, isRoot: true, needsCondo: true, regularScreen: true } satisfies ScreenConfig;

export const RieExalt = {
  ...operator('exalt', 'exalt-sub-menu', 'foodi'),
  screens: { index },
} satisfies ModuleDescriptor;

export const RieSerenest = {
  ...operator('serenest', 'serenest-sub-menu', 'serenestfull'),
  screens: { index, transactionDetail: { title: '', needsCondo: true } },
} satisfies ModuleDescriptor;

export const RieSoHappy = {
  ...operator('soHappy', 'soHappy-sub-menu', 'sohappy'),
  screens: { index, rechargeLink: { title: t('TOP_UP_ACCOUNT'), needsCondo: true } },
} satisfies ModuleDescriptor;

export const RieTimeCheff = {
  ...operator('timecheffull', 'timeCheffull-sub-menu', 'timecheffull'),
  screens: { index },
} satisfies ModuleDescriptor;

/** What the operators' screens open. */
export const RieCommon = {
  module: 'rie' as const,
  screens: {
    menu: { title: t('RIE_MENU'), needsCondo: true },
    settings: { title: t('MY_PREF'), needsCondo: true },
    termsWebview: { title: t('GENERAL_TERMS'), needsCondo: true },
    menuDetails: { title: t('DISH_DETAILS'), needsCondo: true },
    menuList: { title: '', needsCondo: true },
    transactionHistory: { title: t('TRANSACTION_HISTORY'), needsCondo: true },
  },
} satisfies ModuleDescriptor;
