/*
 * Describes the home module to the navigation: its menu entry, its screens and how an old
 * redirection leads to it. The screens are loaded by functions, so their code is fetched only when
 * one of these is called.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';
import { loadHome } from '.';

/**
 * Shared by the index and the onboarding, which both fill the whole screen as a root. The list of
 * new users doesn't take it and has only its own title.
 */
const home = { title: t('HOME_TAB'), isRoot: true, noNavBar: true, fullScreen: true };

export const OccupantFeed = {
  module: 'feed' as const,
  statsModuleName: 'feed',
  menuConfig: { testID: 'home-button', title: t('HOME_TAB'), icon: 'module-home-feed' },
  redirectionConfig: {
    __oldRedirections: ['condo_welcome'],
    // Turns the old key condo_welcome into the index screen without any props; another key is
    // answered as not valid.
    transform: async (key) =>
      key === 'condo_welcome' ? { valid: true, screenOverride: 'index', props: {} } : { valid: false },
  },
  screens: {
    index: { ...home, load: loadHome, statsModuleName: 'feed' },
    onboardingIndex: { ...home, load: () => import('./OnboardingFeed'), hideTabBar: true },
    multiUser: { load: () => import('./MultiUsers'), title: t('NEW_USERS') },
  },
} satisfies ModuleDescriptor;
