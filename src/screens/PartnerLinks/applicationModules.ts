import type { ModuleDescriptor, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';
import { partnerScreen } from './partnerScreen';

// Partner services that are phone applications of their own.

const getDeeplinkData = (...partner: Parameters<typeof partnerScreen>) =>
  ({
    ...partnerScreen(...partner),
    regularScreen: true,
    needsCondo: true,
    load: () => import('./DeepLinkScreen'),
  }) satisfies ScreenConfig;

const badge = 'INTEGRATION_TITLE__BADGE';
const concierge = 'INTEGRATION_TITLE__CONCIERGE';
const gym = 'INTEGRATION_TITLE__GYM';
const lockers = 'INTEGRATION_TITLE__LOCKERS';
const parking = 'INTEGRATION_TITLE__PARKING';
const remoteControl = 'INTEGRATION_TITLE__REMOTE_CONTROL';
const restaurant = 'INTEGRATION_TITLE__RESTAURANT';
const transport = 'INTEGRATION_TITLE__TRANSPORT';

const screens = {
  glide: getDeeplinkData('glide', transport, 'module-transport'),
  mycarspot: {
    ...getDeeplinkData('myCarSpot', parking, 'module-parking'),
    integrationId: 'mycarspotIntegration',
  },
  myPersonify: getDeeplinkData('myPersonify', remoteControl, 'module-remote-control'),
  chameleon: getDeeplinkData('chameleon', gym, 'module-gym'),
  washin: getDeeplinkData('washin', 'WASHIN', 'module-laundry'),
  schneider: getDeeplinkData('schneider', remoteControl, 'module-remote-control'),
  luum: getDeeplinkData('luum', 'INTEGRATION_TITLE__LUUM', 'module-transport'),
  vecos: getDeeplinkData('vecos', lockers, 'module-lockers'),
  totem: getDeeplinkData('totem', 'TOTEM', 'module-restaurant'),
  twelve: getDeeplinkData('twelve', restaurant, 'module-restaurant'),
  ventaro: getDeeplinkData('ostivane', badge, 'module-badge'),
  mmsport: getDeeplinkData('mmsport', gym, 'module-gym'),
  parkhere: getDeeplinkData('parkhere', parking, 'module-parking'),
  frichti: getDeeplinkData('frichti', restaurant, 'module-restaurant'),
  foodi: getDeeplinkData('foodi', restaurant, 'module-restaurant'),
  arval: getDeeplinkData('arval', transport, 'module-transport'),
  ikitime: getDeeplinkData('ikitime', concierge, 'module-concierge'),
  starbolt: getDeeplinkData('starbolt', transport, 'module-transport'),
  bringme: getDeeplinkData('bringme', lockers, 'module-lockers'),
  imbric: getDeeplinkData('imbric', transport, 'module-transport'),
  karos: getDeeplinkData('karos', 'INTEGRATION_TITLE_KAROS', 'module-transport'),
  evelity: getDeeplinkData('evelity', 'INTEGRATION_TITLE__ACCESSIBILITY', 'module-accessibility'),
  moveInSync: getDeeplinkData('moveInSync', transport, 'module-transport'),
  kelmAppAccessControl: getDeeplinkData('kelmAppAccessControl', badge, 'module-badge'),
  colibri: getDeeplinkData('ecolibri', transport, 'module-transport'),
  oneConciergerie: getDeeplinkData('oneConciergerie', concierge, 'module-concierge'),
  stidmobileid: getDeeplinkData('stidMobile', 'INTEGRATION_TITLE__STID_MOBILE', 'module-badge'),
} satisfies Record<string, ScreenConfig>;

export const DeepLink = {
  module: 'deeplink' as const,
  menuConfig: { useAllRoot: true },
  redirectionConfig: {
    __oldRedirections: Object.keys(screens),
    transform: async (key, _, props) =>
      key in screens ? { valid: true, screenOverride: key, props } : { valid: false, props: {} },
  },
  screens,
} satisfies ModuleDescriptor;

export const Zenpark = {
  module: 'zenpark' as const,
  permissions: ['zenpark.see'],
  menuConfig: { testID: 'zenpark-sub-menu', title: t(parking), icon: 'module-parking' },
  screens: {
    index: {
      title: t(parking),
      isRoot: true,
      needsCondo: true,
      regularScreen: true,
      load: () => import('./ZenparkScreen'),
    },
  },
} satisfies ModuleDescriptor;
