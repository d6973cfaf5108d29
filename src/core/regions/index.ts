import { saveMeteorAccountSession, setSwitchSession } from './keptSessions';
import { forgetRegionSessions, loginToAllOtherServers } from './otherServers';
import {
  getPortalSessions,
  newPortalSession,
  removePortalSession,
  saveCurrentPortalSession,
  switchPortalSession,
} from './portalSessions';
import { cleanRecentCondos, getRecentCondos, saveRecentCondo } from './recentCondos';
import {
  handleRegionChanged,
  init,
  keepLogin,
  meteorConnected,
  onLogged,
  openSelector,
  resetRegions,
  switchServerFromCondo,
  switchServerFromUrl,
  switchToRegion,
  updateRegion,
} from './regionChange';
import { regionList } from './regionList';

export { maximumPortalSessions, type PortalSession } from './portalSessions';
export { registerSignIn } from './regionChange';
export type { ServerList } from './regionRules';

/** The regions of the product's servers, the sessions kept in them, and the ways from one to the other. */
export const DovraPortal = Object.assign(regionList, {
  cleanRecentCondos,
  forgetRegionSessions,
  getPortalSessions,
  getRecentCondos,
  handleRegionChanged,
  init,
  keepLogin,
  loginToAllOtherServers,
  meteorConnected,
  newPortalSession,
  onLogged,
  openSelector,
  removePortalSession,
  resetRegions,
  saveCurrentPortalSession,
  saveMeteorAccountSession,
  saveRecentCondo,
  setSwitchSession,
  switchPortalSession,
  switchServerFromCondo,
  switchServerFromUrl,
  switchToRegion,
  updateRegion,
});
