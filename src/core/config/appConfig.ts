/*
 * Puts together the addresses and switches that the application runs with, from the build's
 * settings and the region selected at the time of the call. The region decides the server hosts,
 * the build decides the schemes, the web pages and the optional features. Nothing is kept between
 * calls.
 */
import { buildSettings } from './buildSettings';
import { regions } from './regions';

const dateFormats = {
  datePicker: 'DD/MM/YYYY',
  shortDate: 'YYYY-MM-DD',
  datePickerLabel: 'DD MMMM YYYY',
  hour: 'HH:mm',
};

const getHosts = (domain: string) => {
  const region = regions.selected;
  // A region whose id is empty counts as none, so the build's own domain is used.
  if (region?.id) {
    return {
      mobile: region.companyBackendMobileApi,
      files: region.fileServerUrl,
      api: region.apiServerUrl,
      graphql: region.graphqlBaseUrl,
    };
  }
  // `graphql` stays the bare domain because `appConfig` puts "graphql." before it; the other hosts
  // are complete here.
  return { mobile: `mobile.${domain}`, files: `files.${domain}`, api: `api.${domain}`, graphql: domain };
};

/** The configuration of this moment: the addresses follow the selected region, so ask again instead of keeping them. */
export const appConfig = () => {
  const settings = buildSettings();
  const isLocalBuilding = settings.build === 'local';
  // `buildSettings` reads an unknown or absent kind as 'released', so the developers' switches
  // stay off unless a build asks for them by name.
  const isDevelopment = settings.build !== 'released';
  const http = isLocalBuilding ? 'http://' : 'https://';
  const ws = isLocalBuilding ? 'ws://' : 'wss://';
  const hosts = getHosts(settings.domain);
  // Taken from the build even when a region is selected: the terms and privacy pages don't move
  // with the servers.
  const webApplication = `${http}${settings.webHost}`;
  return {
    angular_url: webApplication,
    server_domain: `${http}${hosts.mobile}`,
    file_server: `${http}${hosts.files}`,
    api_server: `${http}${hosts.api}`,
    cgu_page: `${webApplication}/terms-of-service/`,
    pp_page: `${webApplication}/privacy-policy/`,
    help_center: `${http}${settings.helpHost || `help.${settings.domain}`}`,
    websocket_domain: `${ws}${hosts.mobile}`,
    graphql: `${http}graphql.${hosts.graphql}`,
    graphqlws: `${ws}graphql.${hosts.graphql}/graphql`,
    format: { dateFormats },
    meteorLogLevel: 0,
    isDevelopement: isDevelopment,
    monitoring: settings.tracingUrl !== '',
    tracing: { url: settings.tracingUrl, apiKey: settings.tracingKey },
    showPerformanceChart: isDevelopment && settings.trafficMonitor !== '',
    multiEnv: isDevelopment,
    multiSessions: isDevelopment,
    enableLaunchTimeReport: false,
    customLoginConfig: settings.customLoginConfig || undefined,
    nest_domain: settings.secondBackend || undefined,
    amplitudeApiKey: settings.analyticsKey || undefined,
  };
};

export type AppConfig = ReturnType<typeof appConfig>;
