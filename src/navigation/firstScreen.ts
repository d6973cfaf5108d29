import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { loginSettings } from '~/server/signIn/loginSettings';
import type { ScreenConfig } from './types';

/** Roots that fade in on iOS. */
export const fadingScreens = ['feed.index', 'overview.index', 'login.home'];

/** Of those who aren't signed in; after a sign-in they stand until the home screen has come. */
export const rootsWithoutUser = ['login.login', 'login.home', 'logout'];

export const isInOnboarding = ({ onboarding }: Partial<UserDocument>) =>
  Boolean(onboarding?.active && !onboarding.finished);

/** The root screen asked for, or the home screen of the user's role; a user in onboarding gets that instead. */
export const getFirstScreen = (name?: string) => {
  if (name && rootsWithoutUser.includes(name)) return name;
  const { role } = Meteor.user;
  if (isInOnboarding(Meteor.user)) return 'feed.onboardingIndex';
  if (name) return name;
  if (role === 'occupant') return 'feed.index';
  return role === 'manager' ? 'overview.index' : 'login.home';
};

/** What the sign-in screen is when it is the root: which it is only where no other way leads to it. */
export const getRootConfig = (screen: string): Partial<ScreenConfig> | undefined => {
  if (screen !== 'login.login') return;
  const { hasCustomLogin, hasSecondaryLogin, hasDoubleAuth } = loginSettings;
  const isOnlyWayIn = (hasCustomLogin || hasSecondaryLogin) && !hasDoubleAuth;
  return { hideTabBar: isOnlyWayIn, isRoot: isOnlyWayIn, noNavLeftButton: isOnlyWayIn };
};
