import { startSinglePageApp } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { loginSettings } from '~/server/signIn/loginSettings';
import { followDefaultPublication } from './defaultPublication';

export interface LogoutOptions {
  email?: string;
  /** Another region's session follows. */
  regionChange?: boolean;
  /** Another stored account follows, or with `newSession` another account that is to sign in. */
  sessionSwitch?: boolean;
  newSession?: boolean;
}

export const Session = {
  /**
   * Leaves the login behind a waiting screen. Before a region or an account that follows, only this device forgets the
   * login, and the waiting screen goes on once the connection is back. Otherwise the server is told, and the login root
   * opens whatever it says: a user who signed out must not stay on the waiting screen.
   */
  async logout(options: LogoutOptions, afterStep?: () => Promise<void>) {
    await startSinglePageApp('logout', { ...options });
    if (options.regionChange || options.sessionSwitch) {
      await Meteor.softLogout();
      return;
    }
    try {
      await Meteor.logout();
    } catch (error) {
      console.warn('The server was not told of the logout', error);
    }
    try {
      await afterStep?.();
    } finally {
      await loginSettings.loginRedirection();
    }
  },

  /** Resumes the session that the realtime client holds; without a connection nothing is tried. */
  async tryAutoLogin(keepSession = false) {
    if (!Meteor.getStatus().connected) return;
    if (!(await Meteor.tryAutoLogin(keepSession))) throw new Error('Not logged');
    const publication = await followDefaultPublication();
    if (!Meteor.user.role) publication.stop(); // a pending account
  },
};
