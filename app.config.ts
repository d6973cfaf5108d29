import type { ExpoConfig } from 'expo/config';
import { buildSettings } from './src/core/config/buildSettings.ts';
import { withNetworkSecurity } from './src/platform/http/networkSecurity.ts';

const config: ExpoConfig = {
  name: buildSettings.name,
  slug: 'dovra',
  scheme: 'dovra',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  ios: { bundleIdentifier: buildSettings.iosBundle || 'test.brightlane.dovra' },
  android: { package: buildSettings.androidBundle || 'test.brightlane.dovra' },
  web: { bundler: 'metro', output: 'single' },
};

export default () =>
  withNetworkSecurity(config, {
    allowPlainHttp: buildSettings.build === 'local',
    pinnedHost: `api.${buildSettings.domain}`,
    pins: buildSettings.apiServerPins,
  });
