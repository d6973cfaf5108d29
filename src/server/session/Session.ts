import { findLaterLogin, keptSessions, regularLogin } from '~/core/regions/keptSessions';
import { startSinglePageApp } from '~/navigation/operations';
import { restartApplication } from '~/platform/updates';
import { Meteor, untilConnected } from '~/server/meteor';
import { loginSettings } from '~/server/signIn/loginSettings';
import { t } from '~/translations';
import { followDefaultPublication } from './defaultPublication';
import { forgetUser } from './services';

export interface LogoutOptions {
  email?: string;
  /** Another region's session follows. */
  regionChange?: boolean;
  /** Another stored account follows, or with `newSession` another account that is to sign in. */
  sessionSwitch?: boolean;
  newSession?: boolean;
}

class SessionClass {
  /** A full logout is under way, which opens the login root in the end. */
  isEnding = false;

  /**
   * Leaves the login behind a waiting screen. Before a region or an account that follows, only this device forgets the
   * login, and the waiting screen goes on once the connection is back. Otherwise the server is told, and the login root
   * opens whatever it says: a user who signed out must not stay on the waiting screen.
   */
  async logout(options: LogoutOptions) {
    await startSinglePageApp('logout', { ...options });
    if (options.regionChange || options.sessionSwitch) {
      await Meteor.softLogout();
      return;
    }
    this.isEnding = true;
    try {
      await Meteor.logout();
    } catch (error) {
      console.warn('The server was not told of the logout', error);
    }
    await forgetUser();
    loginSettings.setSecondary(false);
    await loginSettings.loginRedirection();
    this.isEnding = false;
  }

  /** The server refused the session: nobody asked to sign out, so nobody else cleans up and opens the login root. */
  async endRefused() {
    if (await findLaterLogin()) return this.followLaterLogin();
    await forgetUser();
    await loginSettings.loginRedirection();
  }

  /**
   * What the device keeps belongs to whoever has signed in since on another page. This one goes on as theirs, and never
   * comes to what else is done after a logout.
   */
  async followLaterLogin() {
    await restartApplication(t('PLEASE_WAIT'));
    await new Promise(() => {});
  }

  /**
   * Asks the server once to resume the session that the realtime client holds, and says whether it did. Fails when it
   * lets the user in, but gives no buildings and rights.
   */
  async resume(keepSession: boolean) {
    if (!(await Meteor.tryAutoLogin(keepSession))) return false;
    const publication = await followDefaultPublication();
    if (!Meteor.user.role) publication.stop(); // a pending account
    return true;
  }

  /** Fails once the session is refused. A server that can't be reached or is at fault decides nothing: it is asked again. */
  async tryAutoLogin(keepSession = false) {
    while (Meteor.token) {
      await untilConnected();
      if (await this.resume(keepSession)) return;
    }
    throw new Error('Not logged');
  }

  /** Signs out on this device only, and keeps the session for the next start. */
  async postpone() {
    const session = Meteor.sessionData;
    await Meteor.softLogout();
    Meteor.reconnect();
    await keptSessions.write(regularLogin, session);
  }
}

export const Session = new SessionClass();
