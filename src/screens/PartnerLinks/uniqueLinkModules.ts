/*
 * Builds the modules for partner pages that are found by a link of the building. Partners with a
 * module of their own go through partner, which makes a whole descriptor with one index screen.
 * The others are screens of the single module uniqueLink, made by entry on top of partnerScreen.
 * Both ways derive permission, test id and integration id from the module's name, so that name has
 * to be spelled exactly as the building's module.
 */
import type { SeenModule } from '~/core/buildings';
import type { IconName, ModuleDescriptor, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';
import { partnerScreen } from './partnerScreen';

// Partner services whose page the server names by a link of the building.

/** The partner's page in the application. */
const loadPage = () => import('./UniqueLinkScreen');
/** The partner's page in the phone's browser. */
const loadRedirection = () => import('./RedirectScreen');

/** A partner service with a module of its own. */
const partner = <Module extends SeenModule>(
  module: Module,
  icon: IconName,
  titleKey: string,
  load: ScreenConfig['load'],
  webPath?: string,
): ModuleDescriptor<Module, 'index'> => {
  const title = t(titleKey);
  // For "yammer" this gives the permission "yammer.see", the test id "yammer-sub-menu" and the
  // integration id "yammerIntegration". webPath stays undefined unless the caller gives one.
  return {
    module,
    permissions: [`${module}.see`],
    menuConfig: { testID: `${module}-sub-menu`, title, icon },
    redirectionConfig: { webPath },
    screens: { index: { title, isRoot: true, needsCondo: true, integrationId: `${module}Integration`, load } },
  };
};

/**
 * Alfred and Ambrine leave for the phone's browser; the four below them stay in the application.
 */
export const Alfred = partner('alfred', 'module-concierge', 'INTEGRATION_TITLE__CONCIERGE', loadRedirection);
export const Ambrine = partner('ambrine', 'module-communities', 'AMBRINE', loadRedirection);
export const B2ebike = partner('b2ebike', 'module-transport', 'B2EBIKE', loadPage);
export const Felice = partner('felice', 'module-concierge', 'INTEGRATION_TITLE__CONCIERGE', loadPage);
export const Yammer = partner('yammer', 'module-yammer', 'YAMMER', loadPage, 'yammer');
export const Zendesk = partner('zendesk', 'module-incidents', 'ZENDESK', loadPage, 'zendesk');

/**
 * Takes the title key before the icon, the other way round from partner above. partnerScreen
 * leaves out load, which is added here for all entries.
 */
const entry = (...partner: Parameters<typeof partnerScreen>): ScreenConfig => ({
  ...partnerScreen(...partner),
  needsCondo: true,
  load: loadPage,
});

const restaurant = 'INTEGRATION_TITLE__RESTAURANT';
const pushed = { regularScreen: true } as const;

/**
 * The keys are screen names and also the old redirection keys below, so renaming one changes which
 * old links are understood. Where an entry is spread, the fields after it win: timeChef replaces
 * the derived "timeChefIntegration" by "timechefwebIntegration". The key myhvk differs in case
 * from its module myHVK, from which its permission and integration id are made.
 */
const screens = {
  index: { title: '', isRoot: true, regularScreen: true, load: loadPage },
  condeco: entry('condeco', 'CONDECO', 'module-booking'),
  zenBien: entry('zenBien', 'INTEGRATION_TITLE__CONCIERGE', 'module-concierge'),
  eureka: entry('eureka', 'EUREKA', 'module-couriers'),
  canon: entry('canon', 'CANON', 'module-reprography'),
  tastyTime: entry('tastyTime', 'ROOM_SERVICE', 'module-room-service'),
  serenestRoomService: entry('serenestRoomService', 'ROOM_SERVICE', 'module-room-service'),
  timeChef: {
    ...entry('timeChef', restaurant, 'module-restaurant'),
    ...pushed,
    integrationId: 'timechefwebIntegration',
  },
  dorvelle: { ...entry('dorvelle', restaurant, 'module-restaurant'), ...pushed },
  myhvk: { ...entry('myHVK', restaurant, 'module-restaurant'), ...pushed, statsModuleName: 'myHVK' },
  mirvaMenu: entry('mirvaMenu', 'MENU_OF_DAY', 'module-today-menu'),
  fitnessCorporate: { ...entry('fitnessCorporate', 'INTEGRATION_TITLE__GYM', 'module-gym'), ...pushed },
  whosonlocation: entry('whosonlocation', 'MENU_WHOSONLOCATION', 'module-guest-management'),
  brassenor: { ...entry('brassenor', restaurant, 'module-restaurant'), ...pushed },
  kervin: { ...entry('kervin', 'INTEGRATION_TITLE__PARKING', 'module-parking'), ...pushed },
  fricots: entry('fricots', 'MENU_FRICOTS', 'module-popchef'),
  shopify: entry('shopify', 'MENU_SHOPIFY', 'module-services'),
  popAndPay: { ...entry('popAndPay', restaurant, 'module-restaurant'), ...pushed },
  innovorderBadge: entry('innovorderBadge', 'INTEGRATION_TITLE__INNOVORDER_BADGE', 'module-badge'),
  innovorderPay: entry('innovorderPay', restaurant, 'module-restaurant'),
} satisfies Record<string, ScreenConfig>;

/** The links that the server defines for a building, all drawn by `index`, and the fixed ones. */
export const UniqueLink = {
  module: 'uniqueLink' as const,
  menuConfig: { useAllRoot: true, ignorePaths: ['index'] },
  redirectionConfig: {
    __oldRedirections: [...Object.keys(screens), 'HVK'],
    // Turns an old key into the screen of the same name: "canon" opens canon with its props
    // unchanged.
    transform: async (key, _, props) => {
      // Has to come before the lookup, since "HVK" is no key of screens and would be refused
      // there.
      if (key === 'HVK') return { valid: true, screenOverride: 'myhvk', props };
      return key in screens ? { valid: true, screenOverride: key, props } : { valid: false, props: {} };
    },
  },
  screens,
} satisfies ModuleDescriptor;
