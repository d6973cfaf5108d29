/*
 * Describes the login module to the navigation: its screens with their titles and looks, and the
 * web paths that lead to some of them. The names in webConfig and loggedoutPath are keys of
 * screens, so renaming a screen means changing it in each of these places. Other code opens a
 * screen by module and key, as in "login.forgotPwd".
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Every screen for those who aren't signed in. */
export const Home: ModuleDescriptor = {
  module: 'login',
  redirectionConfig: {
    webPath: 'login',
    webConfig: {
      '/set-password': { screen: 'setPassword', query: '/:token' },
      '/reset-password': { screen: 'resetPassword', query: '/:token' },
      '/account-validation': { screen: 'validateEmail', query: '?token=token' },
    },
    loggedoutPath: [
      'home',
      'login',
      'guestLogin',
      'signup',
      'forgotPwd',
      'resetLink',
      'webview',
      'setPassword',
      'resetPassword',
      'signupSuccess',
      'validateEmail',
      'azure',
      'sso',
    ],
  },
  screens: {
    home: {
      // The import stands inside a function, so the screen's code is asked for when load is called
      // and not when this descriptor is read.
      load: () => import('./HomeScreen'),
      title: '',
      isRoot: true,
      noNavBar: true,
      hideTabBar: true,
      noNavLeftButton: true,
    },
    login: { load: () => import('./SigninScreen'), title: t('LOGIN') },
    guestLogin: { title: t('LOGIN') },
    signup: { title: t('SIGNUP') },
    forgotPwd: { title: t('FORGOT_TITLE') },
    resetLink: { title: t('FORGOTTEN_PASSWORD') },
    webview: { title: t('CGU') },
    setPassword: { title: t('SET_PASSWORD') },
    resetPassword: { title: t('RESET_PASSWORD__TITLE') },
    signupSuccess: { load: () => import('~/shell/gates/SignupSuccess'), title: t('SET_PASSWORD') },
    validateEmail: { title: t('COMMON__VALIDATING') },
    azure: { title: t('LOGIN'), isModal: true, noNavBar: true },
    sso: { title: t('LOGIN'), isModal: true, noNavBar: true },
  },
};
