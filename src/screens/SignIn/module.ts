import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

/** Every screen for those who aren't signed in. */
export const SignIn = {
  module: 'login' as const,
  redirectionConfig: {
    webPath: 'login',
    webConfig: {
      '/set-password': { screen: 'setPassword', query: '/:token' },
      '/reset-password': { screen: 'resetPassword', query: '/:token' },
      '/account-validation': { screen: 'validateEmail', query: '?token=token', tellsWhatIsMissing: true },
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
      load: () => import('./HomeScreen'),
      title: '',
      isRoot: true,
      noNavBar: true,
      hideTabBar: true,
      noNavLeftButton: true,
    },
    login: { load: async () => (await import('./loadLogin')).loadLogin(), title: t('LOGIN') },
    guestLogin: { load: () => import('./LoginScreen'), title: t('LOGIN') },
    signup: { load: () => import('./signUp/SingUp'), title: t('SIGNUP') },
    forgotPwd: { load: () => import('./ForgotPWScreen'), title: t('FORGOT_TITLE') },
    resetLink: { load: () => import('./ResetLink'), title: t('FORGOTTEN_PASSWORD') },
    webview: { load: () => import('./WebviewScreen'), title: t('CGU') },
    setPassword: { load: () => import('./SetPasswordScreen'), title: t('SET_PASSWORD') },
    resetPassword: { load: () => import('./ResetPasswordScreen'), title: t('RESET_PASSWORD__TITLE') },
    signupSuccess: { load: () => import('~/shell/gates/SignupSuccess'), title: t('SET_PASSWORD') },
    validateEmail: { load: () => import('./ValidateEmailScreen'), title: t('COMMON__VALIDATING') },
    azure: { load: () => import('./ProviderPage'), title: t('LOGIN'), isModal: true, noNavBar: true },
    sso: { load: () => import('./ProviderPage'), title: t('LOGIN'), isModal: true, noNavBar: true },
  },
} satisfies ModuleDescriptor;
