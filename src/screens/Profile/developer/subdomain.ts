import { appConfig } from '~/core/config';
import { SyncStorage } from '~/core/storage';
import { codePushRestartApp } from '~/core/updates';
import { fetchInTime } from '~/platform/http/fetchInTime';

const storageKey = 'dev:subdomain';

export const getSubdomain = () => SyncStorage.get<string>(storageKey) ?? '';

/** The address of the web application that a developer runs under a label of their own. */
export const addSubdomain = (address: string, subdomain: string) =>
  subdomain ? address.replace('develop.', () => `${subdomain}.develop.`) : address;

/** Whether a server answers there, whatever it says. */
export const isReachable = (subdomain: string) =>
  fetchInTime(addSubdomain(appConfig().angular_url, subdomain)).then(
    () => true,
    () => false,
  );

export const keepSubdomain = async (subdomain: string) => {
  await SyncStorage.set(storageKey, subdomain);
  await codePushRestartApp();
};
