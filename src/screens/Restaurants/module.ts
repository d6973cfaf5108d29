import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

const title = t('INTEGRATION_TITLE__RESTAURANT');

/** One catering operator. */
const operator = (
  module: string,
  testID: string,
  webPath: string,
  screens: ModuleDescriptor['screens'] = {},
): ModuleDescriptor => ({
  module,
  permissions: [`${module}.see`],
  menuConfig: { testID, title, icon: 'module-restaurant' },
  redirectionConfig: { webPath },
  screens: { index: { title, isRoot: true, needsCondo: true, regularScreen: true }, ...screens },
});

export const RieExalt = operator('exalt', 'exalt-sub-menu', 'foodi');

export const RieSerenest = operator('serenest', 'serenest-sub-menu', 'serenestfull', {
  transactionDetail: { title: '', needsCondo: true },
});

export const RieSoHappy = operator('soHappy', 'soHappy-sub-menu', 'sohappy', {
  rechargeLink: { title: t('TOP_UP_ACCOUNT'), needsCondo: true },
});

export const RieTimeCheff = operator('timecheffull', 'timeCheffull-sub-menu', 'timecheffull');

/** What the operators' screens open. */
export const RieCommon: ModuleDescriptor = {
  module: 'rie',
  screens: {
    menu: { title: t('RIE_MENU'), needsCondo: true },
    settings: { title: t('MY_PREF'), needsCondo: true },
    termsWebview: { title: t('GENERAL_TERMS'), needsCondo: true },
    menuDetails: { title: t('DISH_DETAILS'), needsCondo: true },
    menuList: { title: '', needsCondo: true },
    transactionHistory: { title: t('TRANSACTION_HISTORY'), needsCondo: true },
  },
};
