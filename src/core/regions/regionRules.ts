import { buildSettings, getLocalConfig, isLocalDomain, type Region } from '~/core/config';

interface ServerEntry {
  domainServer: string;
  entityName: string;
  condoIds?: string[];
}

/** The regions in which a user has an account, as the single-sign-on server lists them; the main one stands outside. */
export interface ServerList extends ServerEntry {
  siblingServerConfigs?: ServerEntry[] | null;
}

const toRegion = ({ domainServer, entityName, condoIds }: ServerEntry, isDefault: boolean): Region =>
  isLocalDomain(domainServer)
    ? getLocalConfig()
    : {
        id: domainServer,
        name: { en: entityName },
        domainServer,
        companyBackendApi: `meteor.${domainServer}`,
        companyBackendMobileApi: `mobile.${domainServer}`,
        fileServerUrl: `files.${domainServer}`,
        apiServerUrl: `api.${domainServer}`,
        graphqlBaseUrl: domainServer,
        condoIds,
        isDefault,
      };

export const convertRegions = ({ domainServer, entityName, siblingServerConfigs }: ServerList): Region[] => {
  const regions = [toRegion({ domainServer, entityName }, true)];
  for (const sibling of siblingServerConfigs ?? []) {
    const region = toRegion(sibling, false);
    if (regions.every(({ id }) => id !== region.id)) regions.push(region);
  }
  return regions;
};

/** The main region lists no buildings: one that no region lists belongs there. */
export const findRegionOfCondo = (regions: readonly Region[], condoId: string) =>
  regions.find(({ condoIds }) => condoIds?.includes(condoId)) ?? findDefaultRegion(regions);

const isWithin = (host: string, domain: string) => host === domain || host.endsWith(`.${domain}`);

/** The region whose domain comes closest to the address; a foreign site has none. */
export const findRegionOfUrl = (regions: readonly Region[], url: string) => {
  const { host, hostname } = new URL(url);
  const getCloseness = (region: Region) => {
    const domains = [
      region.domainServer,
      region.companyBackendMobileApi,
      region.companyBackendApi,
      region.apiServerUrl,
      region.fileServerUrl,
      region.graphqlBaseUrl,
    ].filter((domain) => isWithin(host, domain) || isWithin(hostname, domain));
    return Math.max(0, ...domains.map(({ length }) => length));
  };
  const [closest] = [...regions].sort((a, b) => getCloseness(b) - getCloseness(a));
  return closest && getCloseness(closest) > 0 ? closest : undefined;
};

export const findDefaultRegion = (regions: readonly Region[]) => regions.find(({ isDefault }) => isDefault);

export const nameOfRegion = ({ name }: Region, language: string) => name[language.toLowerCase()] ?? name.en ?? '';

/** Whether a server answers without encryption: one on the developer's own machine, or the local building. */
export const isPlainServer = (host: string) => buildSettings().build === 'local' || isLocalDomain(host);

/** The client's label: the host of its web application without the product's domain. */
export const clientLabel = () => {
  const { webHost, domain } = buildSettings();
  return [`.develop.${domain}`, `.preprod.${domain}`, `.${domain}`, '.localhost'].reduce(
    (label, suffix) => label.replace(suffix, ''),
    webHost,
  );
};
