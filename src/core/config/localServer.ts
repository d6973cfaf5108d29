import { Platform } from 'react-native';
import { buildSettings } from './buildSettings';
import type { Region } from './regions';

// Android's emulator reaches the machine that it runs on under an address of its own.
const developmentHost = Platform.OS === 'android' ? '10.0.2.2' : 'localhost';
const name = 'Local';

/** Whether a host is that of a server on the developer's own machine. */
export const isLocalDomain = (host: string) => buildSettings().localDomains.some((domain) => host.includes(domain));

/** The region of a server on the developer's own machine, which uses the files of the developers' shared servers. */
export const getLocalConfig = (): Region => ({
  id: 'local',
  name: { en: name, 'en-us': name, fr: name, it: name, de: name, es: name, pt: name },
  domainServer: `${developmentHost}:3000`,
  companyBackendApi: `${developmentHost}:3000`,
  companyBackendMobileApi: `${developmentHost}:3000`,
  apiServerUrl: `api.${buildSettings().developmentDomain}`,
  fileServerUrl: `files.${buildSettings().developmentDomain}`,
  graphqlBaseUrl: `${developmentHost}:4000`,
  isDefault: true,
});
