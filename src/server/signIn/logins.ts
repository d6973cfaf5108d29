import { getSelectedCondoId } from '~/core/buildings';
import { DovraPortal } from '~/core/regions';
import { StatsService } from '~/core/reports';
import { SyncStorage } from '~/core/storage';
import { dismissAllModals, popToRoot, startSinglePageApp } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import type { ServerError } from '~/server/meteor/types';
import { VlxMeteor } from '~/server/session';
import { followDefaultPublication } from '~/server/session/defaultPublication';
import { fetchServerList, requestKeycloakLogin, singleSignOn } from './keycloak';
import { type CustomLoginConfig, loginSettings } from './loginSettings';
import { NestServer } from './NestServer';
import { signInWithAzure, signInWithOkta, signInWithSaml } from './outsideLogins';

const recordLogin = async (isSignup: boolean) => {
  const condoId = getSelectedCondoId();
  await StatsService.load(condoId, Meteor);
  if (!condoId) return;
  await StatsService.addRecord('user.connection', { condoId });
  if (isSignup) await StatsService.addRecord('user.inscription', { condoId });
};

/** Whoever sees the first screen has the buildings and rights here, and is still signed in at the next start. */
const settleIn = () => Promise.all([followDefaultPublication(), DovraPortal.keepLogin()]);

const openFirstScreen = async (isSignup = false) => {
  await settleIn();
  void startSinglePageApp();
  void recordLogin(isSignup);
};

let isBlocked = false;
/** One single sign-on at a time: a further one ends at once with nothing. */
const alone = async <Result>(signIn: () => Promise<Result>) => {
  if (isBlocked) return undefined;
  isBlocked = true;
  try {
    return await signIn();
  } finally {
    isBlocked = false;
  }
};

const unknownAddressReasons = ['Email is not registered', 'Account not found'];

/** Fails only for an address that the server doesn't know; a page that was closed is no failure. */
const loginOutside = (signIn: (config: CustomLoginConfig) => Promise<boolean>) => () =>
  alone(async () => {
    try {
      await DovraPortal.forgetRegionSessions();
      if (await signIn(loginSettings.customLoginConfig)) await openFirstScreen();
    } catch (error) {
      if (unknownAddressReasons.includes((error as ServerError).reason ?? '')) throw new Error('BAD_EMAIL');
      console.warn('The sign-in through the identity provider failed', error);
    }
  });

export const loginWithAzure = loginOutside(signInWithAzure);
export const loginWithOkta = loginOutside(signInWithOkta);
export const loginWithSaml = loginOutside(signInWithSaml);

/** The sign-in through the client's own identity provider, if it has one. */
export const handleLogin = async () => {
  const { type } = loginSettings.customLoginConfig;
  if (type === 'okta') await loginWithOkta();
  else if (type === 'azure' || type === 'azure.v2') await loginWithAzure();
  else if (type === 'saml') await loginWithSaml();
};

const authoriseAtKeycloak = async (loginHint: string, idpHint: string, closesScreens: boolean) => {
  const config = loginSettings.customLoginConfig;
  await DovraPortal.forgetRegionSessions();
  await SyncStorage.remove('region.selected');
  const tokens = await requestKeycloakLogin(config, loginHint, idpHint);
  if (!tokens || tokens === 'forgotPassword') return tokens;
  if (closesScreens) await Promise.all([popToRoot(), dismissAllModals()]);
  const serverList = await fetchServerList(config, tokens);
  if (serverList) await DovraPortal.init(serverList);
  await singleSignOn.hold({ ...tokens, serverList });
  await VlxMeteor._onLogin();
  return tokens;
};

const enterWithToken = async (accessToken: string) => {
  await Meteor.loginWith('vlx', accessToken);
  await settleIn();
  void recordLogin(false);
  void DovraPortal.loginToAllOtherServers(accessToken);
};

/**
 * The product's own single sign-on. Gives true after a login, false after a failure, "forgotPassword" when the user chose
 * that on the page, and nothing when the page was closed. Silently, the token that is held signs in on a further server,
 * and what that says is passed on.
 */
export const loginWithKeycloak = (loginHint = '', idpHint = '', silent = false, closesScreens = false) =>
  alone(async () => {
    try {
      if (silent) {
        if (!singleSignOn.state) return undefined;
        await enterWithToken(singleSignOn.state.accessToken);
        return true;
      }
      const tokens = await authoriseAtKeycloak(loginHint, idpHint, closesScreens);
      if (!tokens || tokens === 'forgotPassword') return tokens;
      await enterWithToken(tokens.accessToken);
      void startSinglePageApp();
      return true;
    } catch (error) {
      if (silent) throw error;
      console.warn('The single sign-on failed', error);
      await Promise.all([singleSignOn.forget(), DovraPortal.resetRegions()]);
      return false;
    }
  });

/** Fails with the server's refusal, whose reason the sign-in screen tells apart. */
export const login = async (email: string, password: string, fromSetPassword = false, isSignup = false) => {
  const address = email.trim();
  if (loginSettings.hasSecondaryLogin && fromSetPassword) {
    await loginSettings.loginRedirection({ setPwd: true });
  } else if (loginSettings.VLXenabled) {
    await loginWithKeycloak(address, '', false, fromSetPassword && isSignup);
  } else {
    await DovraPortal.forgetRegionSessions();
    await Meteor.loginWithPassword(address, password, true);
    if ((await NestServer.loginWithPassword(address, password)) === false) {
      await Meteor.logout();
      throw new Error('User not found');
    }
    void deviceStorage.removeItem('alreadyAskedForJoin');
    await openFirstScreen(isSignup);
  }
};
