/*
 * Checks that addresses follow the build's settings and then the selected region, and what a build
 * without settings has switched off. Environment and `regions.selected` are shared by all tests
 * here, so each sets what it relies on.
 */
import { appConfig, isLocalDomain, type Region, regions } from '.';

const build = (settings: Record<string, string>) => {
  // Settings of an earlier test, or of the shell that runs the tests, would otherwise show
  // through.
  for (const name of Object.keys(process.env)) if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
  Object.assign(process.env, settings);
};

const region = (domain: string): Region => ({
  id: domain,
  name: { en: domain },
  domainServer: domain,
  companyBackendApi: `meteor.${domain}`,
  companyBackendMobileApi: `mobile.${domain}`,
  fileServerUrl: `files.${domain}`,
  apiServerUrl: `api.${domain}`,
  graphqlBaseUrl: domain,
  isDefault: false,
});

test.each([
  ['local', 'http://', 'ws://', 'localhost:8080'],
  ['development', 'https://', 'wss://', 'dovra.example'],
  ['', 'https://', 'wss://', 'dovra.example'],
])('a build for %p finds its servers', (kind, http, ws, domain) => {
  build({
    EXPO_PUBLIC_BUILD: kind,
    EXPO_PUBLIC_DOMAIN: domain,
    EXPO_PUBLIC_WEB_HOST: `brightlane.${domain}`,
  });
  // The page's address uses the build's `domain` and not `host`, since selecting a region leaves
  // the web application where it is.
  const addresses = (host: string) => ({
    server_domain: `${http}mobile.${host}`,
    file_server: `${http}files.${host}`,
    api_server: `${http}api.${host}`,
    websocket_domain: `${ws}mobile.${host}`,
    graphql: `${http}graphql.${host}`,
    graphqlws: `${ws}graphql.${host}/graphql`,
    cgu_page: `${http}brightlane.${domain}/terms-of-service/`,
  });
  expect(appConfig()).toMatchObject(addresses(domain));

  regions.selected = region(`second.${domain}`);
  expect(appConfig()).toMatchObject(addresses(`second.${domain}`));

  // An empty id must lead back to the build's domain, although the region's hosts are filled in.
  // It also leaves the next row with a region that doesn't count.
  regions.selected = { ...region('nowhere'), id: '' };
  expect(appConfig()).toMatchObject(addresses(domain));
});

test('a build without settings is a released one, with every optional feature off', () => {
  regions.selected = null;
  build({});
  expect(appConfig()).toMatchObject({
    isDevelopement: false,
    showPerformanceChart: false,
    multiEnv: false,
    multiSessions: false,
    monitoring: false,
    nest_domain: undefined,
  });
  // Without settings the list of local domains is empty, so not even localhost matches.
  expect(isLocalDomain('localhost:3000')).toBe(false);
});
