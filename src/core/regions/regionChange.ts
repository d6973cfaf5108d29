import { defer, filter, firstValueFrom, map, merge, race, timer } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { Condo } from '~/core/buildings';
import { appConfig, type Region, regions } from '~/core/config';
import { SyncStorage } from '~/core/storage';
import { wait } from '~/core/values';
import { pushScreen, startSinglePageApp } from '~/navigation/operations';
import { isRefusal } from '~/server/failures';
import { Meteor } from '~/server/meteor';
import { getValidToken } from '~/server/meteor/accounts/session';
import type { MeteorSession } from '~/server/meteor/types';
import { type LogoutOptions, Session } from '~/server/session/Session';
import { t } from '~/translations';
import { keptSessions, regularLogin, saveMeteorAccountSession, setSwitchSession } from './keptSessions';
import { forgetRegionSessions } from './otherServers';
import { forgetPortalSessionOfUser, getSwitchSessionKey, removePortalSession } from './portalSessions';
import { regionList } from './regionList';
import {
  convertRegions,
  findDefaultRegion,
  findRegionOfCondo,
  findRegionOfUrl,
  nameOfRegion,
  type ServerList,
} from './regionRules';

/** What the regions need of the sign-in component. */
interface SignIn {
  /** Signs in on the server in use with the single-sign-on token that is held; fails with what the server says. */
  loginSilently(): Promise<unknown>;
  /** The full logout. */
  logout(): Promise<void>;
  /** Opens the home screen of whoever the device still knows, else the login root. */
  comeBack(): Promise<void>;
}
let signIn: SignIn | undefined;
/** The sign-in component needs the regions too, so it registers itself here. */
export const registerSignIn = (component: SignIn) => {
  signIn = component;
};

const selectedKey = 'region.selected';
const quietTime = 1000;
/** How long a region may take to let somebody in who comes from another one. */
const entryTime = 15_000;

const select = async (region: Region) => {
  regions.selected = region;
  await SyncStorage.set(selectedKey, region.id);
};

const connect = async () => {
  Meteor.reconnect(`${appConfig().websocket_domain}/websocket`);
  await Condo.unload();
};

/** Whether the attempt to connect that is under way succeeds. */
const isAnswered = async () => {
  const attempt = Meteor.watchStatus().pipe(filter(({ status }) => status !== 'connection'));
  return (await firstValueFrom(attempt)).connected;
};

/** Where the device can't keep it, coming back takes a new login. */
const keepSession = (region: Region, session: MeteorSession) =>
  keptSessions.write(region.id, session).catch((error) => console.warn('The session was not kept', error));

/** The region in use doesn't let the user in, whatever the reason: the former one, whose login still stands, does. */
const goBack = async (region: Region) => {
  regionList.formerRegion = undefined;
  regionList.updatingRegion = true;
  // Its server may have accepted the login, and failed only afterwards.
  if (regions.selected) await keepSession(regions.selected, Meteor.sessionData);
  await Meteor.softLogout();
  regions.selected = region;
  await connect();
  regionList.returns.next();
  Alerts.standard(t('PORTAL__SWITCH_ACCOUNT_MODAL_TITLE'), t('PORTAL__REGION_UNREACHABLE'));
};

/**
 * Moves the application to a region's servers. The session in use is kept for its region, and the waiting screen
 * resumes the new region's once the connection is back. A server that doesn't answer leads back to the former region.
 */
export const updateRegion = async (regionId: string, selectOnly = false) => {
  regionList.updatingRegion = true;
  const left = regions.selected;
  regions.selected = regionList.find(regionId) ?? left;
  const hasSession = Meteor.loaded && Boolean(Meteor.userId);
  if (left && left !== regions.selected && (hasSession || selectOnly)) regionList.formerRegion ??= left;
  if (selectOnly) return;

  if (hasSession) {
    if (left) await keepSession(left, Meteor.sessionData);
    await Session.logout({ regionChange: true });
  }
  await connect();
  if (!regionList.formerRegion || (await isAnswered())) return;
  if (regionList.formerRegion) await goBack(regionList.formerRegion);
};

export const init = async (serverList: ServerList) => {
  const formerServer = appConfig().server_domain;
  regionList.availableRegions = convertRegions(serverList);
  const region =
    regionList.find(SyncStorage.get<string>(selectedKey) ?? undefined) ??
    findDefaultRegion(regionList.availableRegions);
  if (!region) return;
  await select(region);
  if (formerServer !== appConfig().server_domain) await updateRegion(region.id);
};

/** Forgets the regions with their kept sessions, and goes back to the build's own servers. */
export const resetRegions = async () => {
  await keptSessions.remove(regularLogin);
  await forgetRegionSessions();
  const formerServer = appConfig().server_domain;
  regionList.formerRegion = undefined;
  regions.selected = null;
  regionList.availableRegions = [];
  await SyncStorage.remove(selectedKey);
  if (formerServer !== appConfig().server_domain) await connect();
};

/** The next start resumes the login in use, which isn't kept for later any more; unless it begins where the user comes from. */
export const keepLogin = async () => {
  if (regionList.formerRegion) return;
  regionList.updatingRegion = false;
  const { selected } = regions;
  try {
    if (selected) await SyncStorage.set(selectedKey, selected.id);
    await saveMeteorAccountSession(regularLogin);
    if (selected) await keptSessions.remove(selected.id);
  } catch (error) {
    console.warn('The login was not kept', error);
  }
};

/** Whether the server in use lets the user in, with what is kept for its region; nothing as long as it hasn't decided. */
const askRegion = async () => {
  const region = regions.selected;
  if (!region) return undefined;
  try {
    const kept = await keptSessions.read(region.id);
    if (region !== regions.selected) return undefined;
    const session = kept && getValidToken(kept) ? kept : undefined; // what has merely expired wasn't refused
    if (session) Meteor.setAccountSession(session);
    const isLetIn = session ? await Session.resume(true) : (await signIn?.loginSilently()) === true;
    if (isLetIn && Meteor.user.role) return true;
    return session && !Meteor.token ? false : undefined;
  } catch (error) {
    console.warn('The region gives no access', error);
    return isRefusal(error) && !Meteor.token ? false : undefined;
  }
};

/**
 * Signs in to the region that the user goes to. Gives true then, false when they are refused there, and nothing when the
 * application has gone back to where they come from, or they come from nowhere.
 */
const enterRegion = async () => {
  const { formerRegion } = regionList;
  if (!formerRegion) return undefined;
  const losses = Meteor.watchStatus().pipe(filter(({ status }) => status === 'waiting' || status === 'offline'));
  const doubts = merge(losses, timer(entryTime)).pipe(map(() => undefined));
  const isLetIn = await firstValueFrom(race(doubts, defer(askRegion)));
  if (isLetIn === undefined) {
    await goBack(formerRegion);
    return undefined;
  }
  regionList.formerRegion = undefined;
  if (isLetIn) await keepLogin();
  return isLetIn;
};

/** Resumes a stored account. Gives nothing when its server lets it in, but gives no buildings and rights. */
const resumeAccount = async (key: string | undefined) => {
  if (!key || !(await setSwitchSession(key))) return false;
  return Session.tryAutoLogin(true).then(
    () => true,
    () => (Meteor.token ? undefined : false),
  );
};

/**
 * The connection is there after a change of region or of account, or at the start: opens the next root. Whom the server
 * refuses is signed out everywhere. If it doesn't decide, the login that the device keeps goes on.
 */
export const handleRegionChanged = async (
  reinit: boolean,
  props: LogoutOptions,
  sessionSwitch = false,
  newSession = false,
) => {
  const account = sessionSwitch && !newSession ? getSwitchSessionKey() : undefined;
  const isSignedIn = sessionSwitch ? await resumeAccount(account) : await enterRegion();
  if (isSignedIn === undefined) {
    await signIn?.comeBack();
  } else if (isSignedIn && Meteor.user.role) {
    await startSinglePageApp(undefined, { ...props });
  } else if (reinit && Meteor.getStatus().connected) {
    regionList.updatingRegion = false;
    if (account) await removePortalSession(account);
    await signIn?.logout();
  }
};

/** The connection is back after a change of region that a sign-in screen began. */
export const meteorConnected = async () => {
  if (await askRegion()) await startSinglePageApp(undefined, { regionChange: true });
};

/** Somebody has signed in: their account isn't one of those stored for later any more. */
export const onLogged = async () => {
  if (appConfig().multiSessions) {
    await forgetPortalSessionOfUser().catch((error) => console.warn('The account stays stored for later', error));
  } else await wait(quietTime); // the first screen opens before the services start
};

/** Goes only where a session is kept, and says whether it went. */
export const switchToRegion = async (region: Region | undefined, selectOnly = false) => {
  if (!region || region.id === regions.selected?.id) return false;
  const next = await keptSessions.read(region.id);
  if (!next) return false;
  // At the start nobody is signed in yet: the login that the device keeps is the former region's.
  const current = selectOnly && (await keptSessions.read(regularLogin));
  if (current && regions.selected) await keepSession(regions.selected, current);
  await updateRegion(region.id, selectOnly);
  return true;
};

export const switchServerFromCondo = async (condoId: string, selectOnly = false) =>
  regionList.hasMultiRegion &&
  (await switchToRegion(findRegionOfCondo(regionList.availableRegions, condoId), selectOnly));

export const switchServerFromUrl = async (url: string) =>
  regionList.hasMultiRegion && (await switchToRegion(findRegionOfUrl(regionList.availableRegions, url)));

export const openSelector = () => {
  const title = t('PORTAL__SWITCH_ACCOUNT_MODAL_TITLE');
  const selected = regions.selected?.id;
  const options = regionList.availableRegions.map((region) => ({
    label: nameOfRegion(region, t('LANG')),
    _id: region.id,
    image: { name: regionList.getEnterpriseLogo(region.id), size: 40 },
  }));
  return pushScreen({
    screen: 'modal.select',
    title,
    passProps: {
      title,
      options,
      selected,
      deactivatedOptions: selected ? [selected] : [],
      onSelect: (regionId: string) => updateRegion(regionId),
    },
  });
};
