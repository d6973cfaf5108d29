import { appConfig, type Region } from '~/core/config';
import { getNewStore } from '~/core/state';
import { wait } from '~/core/values';
import { getMeteor } from '~/server/meteor';
import { keptSessions, regularLogin } from './keptSessions';
import { getPortalSessionKeys } from './portalSessions';
import { regionList } from './regionList';
import { isPlainServer } from './regionRules';

const settlingTime = 2000;

/** Counts the users of this device: what was begun for one must not be kept for the next. */
let userCount = 0;

/** Forgets the sessions kept for regions, and those that are still on their way. The login in use stays. */
export const forgetRegionSessions = async () => {
  userCount++;
  try {
    await keptSessions.removeAllBut(regularLogin, ...(await getPortalSessionKeys()));
  } catch (error) {
    console.warn('The device does not let its sessions be removed', error);
  }
};

const signInOnServer = async ({ id, companyBackendMobileApi: host }: Region, accessToken: string) => {
  const address = `${isPlainServer(host) ? 'ws' : 'wss'}://${host}`;
  if (address === appConfig().websocket_domain) return;
  const user = userCount;
  const client = getMeteor();
  try {
    await client.connect(`${address}/websocket`, {}, getNewStore());
    await wait(settlingTime);
    if (user !== userCount) return;
    if (!client.getStatus().connected) throw new Error(`${host} doesn't answer`);
    await client.loginWith('vlx', accessToken);
    if (user === userCount) await keptSessions.write(id, client.sessionData);
    else await client.logout();
  } finally {
    await client.disconnect();
  }
};

/** Signs in to the regions that aren't in use with the same token, so that going there asks for nothing. */
export const loginToAllOtherServers = (accessToken: string) =>
  Promise.allSettled(
    regionList.availableRegions
      .filter(({ id }) => id !== regionList.selectedRegion?.id)
      .map((region) => signInOnServer(region, accessToken)),
  );
