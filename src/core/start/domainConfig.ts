import { appConfig, buildSettings } from '~/core/config';
import { fetchInTime } from '~/platform/http/fetchInTime';

interface DomainConfig {
  defaultColorPalette: { primary?: string };
}

const firstLabel = (host: string) => host.split('.', 1)[0] ?? '';

/** Clients are told apart by their label; the product's own build has none. */
export const domainConfigAddress = (server: string, webHost: string, angularUrl: string) => {
  const label = firstLabel(webHost);
  const address = `${server}/client-data.json`;
  if (!label || label === 'dovra') return address;
  const domain = label === 'develop' ? firstLabel(angularUrl.replace(/^\w+:\/\//, '')) : label;
  return `${address}?${new URLSearchParams({ domain })}`;
};

/** The server sends the record bare, or assigned to the name `domainConfig`. It is read, never run. */
export const readDomainConfig = (text: string): DomainConfig => {
  const record = JSON.parse(text.slice(text.indexOf('{'), text.lastIndexOf('}') + 1));
  return record.domainConfig ?? record;
};

export const fetchDomainConfig = async () => {
  const { server_domain, angular_url } = appConfig();
  const { text } = await fetchInTime(domainConfigAddress(server_domain, buildSettings().webHost, angular_url));
  return readDomainConfig(text);
};
