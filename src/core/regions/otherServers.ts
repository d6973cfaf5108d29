import { appConfig, type Region } from '~/core/config';
import { getNewStore } from '~/core/state';
import { wait } from '~/core/values';
import { getMeteor } from '~/server/meteor';
import { keptSessions } from './keptSessions';
import { regionList } from './regionList';
import { isPlainServer } from './regionRules';

const settlingTime = 2000;

const signInOnServer = async ({ id, companyBackendMobileApi: host }: Region, accessToken: string) => {
  const address = `${isPlainServer(host) ? 'ws' : 'wss'}://${host}`;
  if (address === appConfig().websocket_domain) return;
  const client = getMeteor();
  try {
    await client.connect(`${address}/websocket`, {}, getNewStore());
    await wait(settlingTime);
    if (!client.getStatus().connected) throw new Error(`${host} doesn't answer`);
    await client.loginWith('vlx', accessToken);
    await keptSessions.write(id, client.sessionData);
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
