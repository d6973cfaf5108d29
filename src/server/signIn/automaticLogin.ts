import { filter, firstValueFrom } from 'rxjs';
import { DovraPortal } from '~/core/regions';
import { regularLogin } from '~/core/regions/keptSessions';
import { addReport, logReports } from '~/core/reports';
import { startSinglePageApp } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { Session, VlxMeteor } from '~/server/session';
import { pendingCondoId } from '~/server/session/services';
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

const connected = () => firstValueFrom(Meteor.watchStatus().pipe(filter(({ connected }) => connected)));

const waitForConnection = async () => {
  await startSinglePageApp('logout', { isWaiting: true });
  await connected();
  if (!loginSettings.isKnown) await readSettings();
};

/** A session waits for the connection as long as it takes: only the server's refusal ends it. */
const resume = async () => {
  while (await DovraPortal.setSwitchSession(regularLogin)) {
    while (!Meteor.getStatus().connected) await waitForConnection();
    try {
      return await Session.tryAutoLogin();
    } catch {
      if (!Meteor.token) return; // refused, and not just cut off
    }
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
    await resume();
    isLogged = Boolean(Meteor.user.role);
    addReport('Dovralink service - End auto login');
  } catch (error) {
    console.warn('The stored session was not resumed', error);
  }
  if (isLogged) {
    await startSinglePageApp();
  } else {
    if (loginSettings.VLXenabled) await singleSignOn.forget();
    await loginSettings.loginRedirection();
    // Without a network at the start, the sign-in page has to learn later how the client's people sign in.
    if (!loginSettings.isKnown) void connected().then(() => loginSettings.load());
  }
  addReport('Dovralink service - Login redirection');
  await logReports();
};
