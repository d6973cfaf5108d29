import { DovraPortal } from '~/core/regions';
import { regularLogin } from '~/core/regions/keptSessions';
import { addReport, logReports } from '~/core/reports';
import { startSinglePageApp } from '~/navigation/operations';
import { Meteor, untilConnected } from '~/server/meteor';
import { Session, VlxMeteor } from '~/server/session';
import { forgetUser, leaveDevice, pendingCondoId } from '~/server/session/services';
import { tellSilence } from '~/server/session/waitingRoot';
import { fetchServerList, singleSignOn, type VlxLoginState } from './keycloak';
import { loginSettings } from './loginSettings';
import { removedAccounts } from './removedAccounts';

const readSettings = async () => {
  await loginSettings.load();
  addReport('VLX init - fetch api config');
  // As long as the server hasn't said how users sign in, a stored single sign-on counts.
  if (loginSettings.VLXenabled || loginSettings.hasSecondaryLogin || !loginSettings.isKnown) await singleSignOn.load();
  addReport('VLX init - get login state');
};

/** Finds out how users sign in, and connects unless a single sign-on has to say first to which region. */
export const init = async () => {
  await removedAccounts.load();
  addReport('VLX init - start');
  const connection = (await singleSignOn.isStored()) ? undefined : VlxMeteor._onLogin();
  await readSettings();
  if (singleSignOn.state) return;
  addReport('VLX init - Before onLogin');
  await (connection ?? VlxMeteor._onLogin());
  addReport('VLX init - After onLogin');
};

/** Connects to the region where the user was, or to that of the building that a notification or link asks for. */
const returnToRegion = async (state: VlxLoginState) => {
  try {
    const serverList = state.serverList ?? (await fetchServerList(loginSettings.customLoginConfig, state));
    if (serverList) await DovraPortal.init(serverList);
    const condoId = pendingCondoId();
    if (condoId) await DovraPortal.switchServerFromCondo(condoId, true);
  } catch (error) {
    console.warn("The user's region was not found again", error);
  }
  await VlxMeteor._onLogin();
};

/** Resumes the stored session, and says whether its user got in. */
const resume = async () => {
  if (!(await DovraPortal.setSwitchSession(regularLogin))) {
    // Without its session a single sign-on asks for a new login.
    if (loginSettings.VLXenabled) await forgetUser();
    return false;
  }
  const notice = tellSilence();
  try {
    await Session.tryAutoLogin();
    return Boolean(Meteor.user.role);
  } catch (error) {
    if (Meteor.token) {
      console.warn('The server lets the user in, but gives no buildings and rights', error);
      await Session.postpone();
    } else if (!Session.isEnding) {
      void leaveDevice();
      await forgetUser();
    }
    return false;
  } finally {
    notice.unsubscribe();
  }
};

/** Resumes the stored session or opens the login root. Whatever happens, a root screen is set in the end. */
export const tryAutoLogin = async () => {
  addReport('Dovralink service - Start auto login');
  if (!loginSettings.VLXenabled && loginSettings.hasSecondaryLogin && singleSignOn.state) {
    loginSettings.setSecondary(true);
  }
  if (loginSettings.VLXenabled && !singleSignOn.state) return loginSettings.loginRedirection();
  let isLogged = false;
  try {
    if (singleSignOn.state) await returnToRegion(singleSignOn.state);
    addReport('Dovralink service - Try autologin');
    isLogged = await resume();
    addReport('Dovralink service - End auto login');
  } catch (error) {
    console.warn('The stored session could not be read', error);
  }
  if (isLogged) await startSinglePageApp();
  // Whoever signed out meanwhile gets the login root from there.
  else if (!Session.isEnding) await loginSettings.loginRedirection();
  // Started without a network, the application has to learn later how the client's people sign in.
  if (!loginSettings.isKnown) void untilConnected().then(() => loginSettings.load());
  addReport('Dovralink service - Login redirection');
  await logReports();
};
