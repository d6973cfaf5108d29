/*
 * Describes the modules whose partner pages need a sign-in by the server: their menu entry,
 * permissions, redirections and screens. Screens are loaded through import functions, so their
 * code is fetched when one is called. The integration id and the screen's key matter beyond this
 * place, because getSamlPath searches the id and the registered screen name for the partner and
 * its page.
 */
import type { ModuleDescriptor, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';

// Partner pages into which the server signs the user.

/** The server signs the user in, and the partner's page opens. */
const loadEntry = () => import('./SamlIntegrationWebView');
/** A page of the web application does that. */
const loadPlugin = () => import('./SamlIntegrationScreen');

/**
 * Translated once, when this module is evaluated, and shared by the menu entry and the screen.
 */
const restaurant = t('INTEGRATION_TITLE__RESTAURANT');

export const Foodles = {
  module: 'foodles' as const,
  permissions: ['foodles.see'],
  menuConfig: { testID: 'foodles-sub-menu', icon: 'module-restaurant', title: restaurant },
  screens: {
    index: {
      title: restaurant,
      isRoot: true,
      needsCondo: true,
      regularScreen: true,
      permissions: ['foodles.see'],
      integrationId: 'foodlesIntegration',
      load: loadEntry,
    },
  },
} satisfies ModuleDescriptor;

const toDoTodayScreen = {
  isRoot: true,
  needsCondo: true,
  permissions: ['toDoToday.see'],
  integrationId: 'toDoTodayIntegration',
  load: loadEntry,
} satisfies ScreenConfig;

export const TodoTodayCommu = {
  module: 'toDoToday' as const,
  permissions: ['toDoToday.see'],
  menuConfig: {
    testID: 'todotodayCommunity-sub-menu',
    icon: 'module-communities',
    title: t('TODOTODAY_COMMUNITY'),
    menuItemPath: 'communityIndex',
  },
  screens: { communityIndex: { ...toDoTodayScreen, title: t('TODOTODAY_COMMUNITY') } },
} satisfies ModuleDescriptor;

export const TodoTodayConcierge = {
  module: 'toDoToday' as const,
  permissions: ['toDoToday.see'],
  menuConfig: {
    testID: 'todotodayConcierge-sub-menu',
    icon: 'module-concierge',
    title: t('INTEGRATION_TITLE__CONCIERGE'),
    menuItemPath: 'conciergeIndex',
  },
  redirectionConfig: {
    webPath: 'toDoToday',
    transform: async (_, __, props, url) => ({
      valid: true,
      screenOverride: url?.pathname.includes('community') ? 'communityIndex' : undefined,
      props,
    }),
  },
  screens: { conciergeIndex: { ...toDoTodayScreen, title: t('INTEGRATION_TITLE__CONCIERGE') } },
} satisfies ModuleDescriptor;

/** Draws every link of a building that signs the user in. */
export const SamlIntegration = {
  module: 'samlIntegration' as const,
  screens: { index: { title: '', isRoot: true, needsCondo: true, regularScreen: true, load: loadPlugin } },
} satisfies ModuleDescriptor;

/**
 * Here menuItemPath has to match the key under screens, which also gives the path
 * "/sezaam/concierge".
 */
export const Sezaam = {
  module: 'sezaam' as const,
  permissions: ['sezaam.see'],
  menuConfig: {
    testID: 'sezaam-sub-menu',
    title: t('SEZAAM'),
    icon: 'module-lockers',
    menuItemPath: 'conciergeIndex',
  },
  redirectionConfig: { webPath: 'sezaam' },
  screens: {
    conciergeIndex: {
      title: t('SEZAAM'),
      isRoot: true,
      needsCondo: true,
      integrationId: 'sezaamIntegration',
      load: () => import('./SezaamScreen'),
    },
  },
} satisfies ModuleDescriptor;
