import { registerSignIn } from '~/core/regions';
import { Meteor } from '~/server/meteor';
import { registerSessionService } from '~/server/session/services';
import { comeBack, init, tryAutoLogin } from './automaticLogin';
import { loginSettings } from './loginSettings';
import { handleLogin, login, loginWithAzure, loginWithKeycloak, loginWithOkta, loginWithSaml } from './logins';
import { forgetLogin, logout } from './logout';
import { removedAccounts } from './removedAccounts';

export type { CustomLoginConfig } from './loginSettings';
export { isRefusal } from './providerAnswers';
export type { ProviderLogin } from './providerPage';

const resetPassword = (token: string, password: string) =>
  loginSettings.VLXenabled || loginSettings.hasSecondaryLogin
    ? Meteor.resetPasswordVlx(token, password)
    : Meteor.resetPassword(token, password);

/** How the users of this build sign in, and every way to do so. */
export const Dovralink = Object.assign(loginSettings, {
  addFakeRemovedUser: (email: string) => removedAccounts.add(email),
  handleLogin,
  init,
  isFakeRemoved: (email: string) => removedAccounts.includes(email),
  login,
  loginWithAzure,
  loginWithKeycloak,
  loginWithOkta,
  loginWithSaml,
  logout,
  resetPassword,
  shouldFakeRemove: (email: string) => removedAccounts.isForReview(email),
  tryAutoLogin,
});

registerSignIn({ comeBack, loginSilently: () => loginWithKeycloak('', '', true), logout });
registerSessionService({ forgetUser: forgetLogin });
