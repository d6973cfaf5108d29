import { filter, firstValueFrom } from 'rxjs';
import { Alerts } from '~/components/alerts';
import { Condo } from '~/core/buildings';
import { appConfig, type Region, regions } from '~/core/config';
import { SyncStorage } from '~/core/storage';
import { wait } from '~/core/values';
import { pushScreen, startSinglePageApp } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import type { MeteorSession } from '~/server/meteor/types';
import { type LogoutOptions, Session } from '~/server/session/Session';
import { loginSettings } from '~/server/signIn/loginSettings';
import { t } from '~/translations';
import { keptSessions, regularLogin, setSwitchSession } from './keptSessions';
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
  /** Signs in on the server in use with the single-sign-on token that is held. */
  loginSilently(): Promise<unknown>;
  /** The full logout. */
  logout(): Promise<void>;
}
let signIn: SignIn | undefined;
/** The sign-in component needs the regions too, so it registers itself here. */
export const registerSignIn = (component: SignIn) => {
  signIn = component;
};

const selectedKey = 'region.selected';
const quietTime = 1000;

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

/**
 * Moves the application to a region's servers. The session in use is kept for its region, and the waiting screen
 * resumes the new region's once the connection is back. A server that doesn't answer leads back to the former region.
 */
export const updateRegion = async (regionId: string, selectOnly = false) => {
  regionList.updatingRegion = true;
  const former = regions.selected;
  const region = regionList.find(regionId);
  if (region) await select(region);
  if (selectOnly) return;

  const hasSession = Meteor.loaded && Boolean(Meteor.userId);
  if (hasSession) {
    if (former) await keepSession(former, Meteor.sessionData);
    await Session.logout({ regionChange: true });
  }
  await connect();
  if (hasSession && former && !(await isAnswered())) {
    Alerts.standard(t('PORTAL__SWITCH_ACCOUNT_MODAL_TITLE'), t('PORTAL__REGION_UNREACHABLE'));
    await select(former);
    await connect();
  }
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
  regions.selected = null;
  regionList.availableRegions = [];
  await SyncStorage.remove(selectedKey);
  if (formerServer !== appConfig().server_domain) await connect();
};

const resume = () =>
  Session.tryAutoLogin(true).then(
    () => true,
    () => false,
  );

/**
 * The connection is back after a change of region or of account: resumes what was kept, and opens the next root. Whom
 * the server refuses is signed out everywhere; if it didn't decide, the connection is gone too, and the next one leads
 * back here.
 */
export const handleRegionChanged = async (
  reinit: boolean,
  props: LogoutOptions,
  sessionSwitch = false,
  newSession = false,
) => {
  const next = sessionSwitch ? !newSession && getSwitchSessionKey() : regions.selected?.id;
  let isSignedIn = false;
  if (next && (await setSwitchSession(next))) isSignedIn = await resume();
  else if (!sessionSwitch && loginSettings.VLXenabled) isSignedIn = (await signIn?.loginSilently()) === true;

  if (isSignedIn && Meteor.user.role) {
    await startSinglePageApp(undefined, { ...props });
  } else if (reinit && Meteor.getStatus().connected) {
    regionList.updatingRegion = false;
    if (sessionSwitch && next) await removePortalSession(next);
    await signIn?.logout();
  }
};

/** The connection is back after a change of region that a sign-in screen began. */
export const meteorConnected = async () => {
  if (regions.selected?.id) await handleRegionChanged(false, { regionChange: true });
};

/** Somebody has signed in: the session in use isn't one of those kept for later any more. */
export const onLogged = async () => {
  regionList.updatingRegion = false;
  if (regions.selected?.id) await keptSessions.remove(regions.selected.id);
  if (appConfig().multiSessions) await forgetPortalSessionOfUser();
  else await wait(quietTime); // the first screen opens before the services start
};

/** Goes only where a session is kept, and says whether it went. */
export const switchToRegion = async (region: Region | undefined, selectOnly = false) => {
  if (!region || region.id === regions.selected?.id) return false;
  const next = await keptSessions.read(region.id);
  if (!next) return false;
  if (selectOnly) {
    // The start resumes the regular login, whatever region it belongs to.
    const current = await keptSessions.read(regularLogin);
    if (current && regions.selected?.id) await keepSession(regions.selected, current);
    await keptSessions.write(regularLogin, next);
  }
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
