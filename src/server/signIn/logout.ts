import { firstValueFrom, race, timer } from 'rxjs';
import { DovraPortal } from '~/core/regions';
import { findLaterLogin } from '~/core/regions/keptSessions';
import { clearCookies } from '~/platform/cookies';
import { Meteor } from '~/server/meteor';
import { Session } from '~/server/session';
import { leaveDevice } from '~/server/session/services';
import { logoutKeycloak, singleSignOn } from './keycloak';
import { loginSettings } from './loginSettings';
import { NestServer } from './NestServer';

const farewellTime = 2000;

/** Leaves no credential on the device, and goes back to the build's own server. */
export const forgetLogin = async () => {
  const { state } = singleSignOn;
  await singleSignOn.forget();
  await NestServer.logout();
  if (state?.idToken) void logoutKeycloak(loginSettings.customLoginConfig, state);
  await DovraPortal.cleanRecentCondos();
  await DovraPortal.resetRegions();
  if (loginSettings.hasCustomLogin) await clearCookies();
  // Whoever comes next may belong to the main tenant.
  if (loginSettings.customLoginConfig === loginSettings.defaultLoginConfig.secondary) loginSettings.setSecondary(false);
};

/** Whether the device keeps the login of somebody else, who has signed in since on another page of this browser. */
const isDeviceOfAnother = async () => {
  const later = await findLaterLogin();
  return later !== undefined && later.id !== Meteor.userId && !(await singleSignOn.isStillStored());
};

/** The user's logout; not full, it only opens the login root, and that only when told to. */
export const logout = async (full = true, redirect = false) => {
  if (full && (await isDeviceOfAnother())) {
    await Meteor.logout().catch((error) => console.warn('The server was not told of the logout', error));
    await Session.followLaterLogin();
  } else if (full) {
    const email = Meteor.user.emails?.[0]?.address;
    // Without a network nobody can be told, and the user still has to get out.
    await firstValueFrom(race(leaveDevice(), timer(farewellTime)));
    await Session.logout({ email });
  } else if (redirect) {
    await loginSettings.loginRedirection();
  }
};
