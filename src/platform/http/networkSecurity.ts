// Runs when the native projects are written, never in the application.
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
  withInfoPlist,
} from 'expo/config-plugins';

interface NetworkRules {
  /** Whether the application may talk to servers without encryption. */
  allowPlainHttp: boolean;
  /** Hosts with which it may in any build. */
  plainHttpHosts: string[];
  /** The host that has to show one of the pinned public keys: SHA-256 digests in base64. */
  pinnedHost: string;
  pins: string[];
}

const androidPins = ({ pinnedHost, pins }: NetworkRules) => `
  <domain-config>
    <domain>${pinnedHost}</domain>
    <pin-set>${pins.map((pin) => `<pin digest="SHA-256">${pin}</pin>`).join('')}</pin-set>
  </domain-config>`;

// The developers' bundles come from the machine itself, without encryption.
const androidRules = (rules: NetworkRules) => `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  <base-config cleartextTrafficPermitted="${rules.allowPlainHttp}" />
  <domain-config cleartextTrafficPermitted="true">
    ${['localhost', '10.0.2.2', ...rules.plainHttpHosts].map((host) => `<domain>${host}</domain>`).join('\n    ')}
  </domain-config>${rules.pins.length > 0 ? androidPins(rules) : ''}
</network-security-config>
`;

const iosRules = ({ allowPlainHttp, plainHttpHosts, pinnedHost, pins }: NetworkRules) => ({
  NSAllowsArbitraryLoads: allowPlainHttp,
  NSAllowsLocalNetworking: true,
  NSExceptionDomains: Object.fromEntries(
    plainHttpHosts.map((host) => [host, { NSExceptionAllowsInsecureHTTPLoads: true }]),
  ),
  ...(pins.length > 0 && {
    NSPinnedDomains: { [pinnedHost]: { NSPinnedLeafIdentities: pins.map((pin) => ({ 'SPKI-SHA256-BASE64': pin })) } },
  }),
});

/** Has the phones themselves watch over the application's connections. */
export const withNetworkSecurity: ConfigPlugin<NetworkRules> = (config, rules) => {
  const withIos = withInfoPlist(config, (plist) => {
    plist.modResults.NSAppTransportSecurity = iosRules(rules);
    return plist;
  });
  const withManifest = withAndroidManifest(withIos, (manifest) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    application.$['android:networkSecurityConfig'] = '@xml/network_security_config';
    return manifest;
  });
  return withDangerousMod(withManifest, [
    'android',
    async (project) => {
      const folder = join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      await mkdir(folder, { recursive: true });
      await writeFile(join(folder, 'network_security_config.xml'), androidRules(rules));
      return project;
    },
  ]);
};
