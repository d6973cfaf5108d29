import { DovraPortal } from '~/core/regions';
import { regularLogin } from '~/core/regions/keptSessions';
import { addReport, logReports } from '~/core/reports';
import { tryUntilDone } from '~/core/values';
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

/** The application may have started without a network, or in a bad minute of the server's. */
const learnHowToSignIn = () =>
  tryUntilDone(async () => {
    await untilConnected();
    return loginSettings.load();
  });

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

/** Opens the home screen of whoever the device still knows, else the login root. */
export const comeBack = async () => {
  const isLogged = await resume().catch((error) => {
    console.warn('The stored session could not be read', error);
    return false;
  });
  if (isLogged) await startSinglePageApp();
  // Whoever signed out meanwhile gets the login root from there.
  else if (!Session.isEnding) await loginSettings.loginRedirection();
};

/** Goes on in another region, for which a link or notification asks. */
const enterLinkedRegion = async () => {
  const notice = tellSilence();
  await DovraPortal.handleRegionChanged(true, {}).finally(() => notice.unsubscribe());
};

/** Resumes the stored session or opens the login root. Whatever happens, a root screen is set in the end. */
export const tryAutoLogin = async () => {
  addReport('Dovralink service - Start auto login');
  if (!loginSettings.VLXenabled && loginSettings.hasSecondaryLogin && singleSignOn.state) {
    loginSettings.setSecondary(true);
  }
  if (loginSettings.VLXenabled && !singleSignOn.state) return loginSettings.loginRedirection();
  try {
    if (singleSignOn.state) await returnToRegion(singleSignOn.state);
    addReport('Dovralink service - Try autologin');
    await (DovraPortal.formerRegion ? enterLinkedRegion() : comeBack());
    addReport('Dovralink service - End auto login');
  } catch (error) {
    console.warn('The stored session could not be resumed', error);
    await loginSettings.loginRedirection();
  }
  if (!loginSettings.isKnown) void learnHowToSignIn();
  addReport('Dovralink service - Login redirection');
  await logReports();
};
