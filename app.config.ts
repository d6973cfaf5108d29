import type { ExpoConfig } from 'expo/config';
import { buildSettings } from './src/core/config/buildSettings.ts';
import { withNetworkSecurity } from './src/platform/http/networkSecurity.ts';

const { updatesUrl, updatesCertificate, deployment } = buildSettings;

/** Downloaded code runs only with the signature that the build knows. */
const updates: ExpoConfig['updates'] =
  updatesUrl && updatesCertificate
    ? {
        url: updatesUrl,
        codeSigningCertificate: updatesCertificate,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        requestHeaders: { 'expo-channel-name': deployment },
        checkAutomatically: 'ON_ERROR_RECOVERY', // else the application asks by itself
      }
    : { enabled: false };

const config: ExpoConfig = {
  name: buildSettings.name,
  slug: 'dovra',
  scheme: 'dovra',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  runtimeVersion: { policy: 'appVersion' },
  updates,
  ios: {
    bundleIdentifier: buildSettings.iosBundle || 'test.brightlane.dovra',
    infoPlist: {
      AppStoreID: buildSettings.appleAppId,
      NSCameraUsageDescription: 'To take pictures that you share in your building, and to scan codes.',
      NSPhotoLibraryUsageDescription: 'To choose pictures that you share in your building.',
    },
  },
  android: { package: buildSettings.androidBundle || 'test.brightlane.dovra' },
  web: { bundler: 'metro', output: 'single' },
  plugins: ['expo-background-task', ['react-native-permissions', { iosPermissions: ['Camera', 'PhotoLibrary'] }]],
};

export default () =>
  withNetworkSecurity(config, {
    allowPlainHttp: buildSettings.build === 'local',
    pinnedHost: `api.${buildSettings.domain}`,
    pins: buildSettings.apiServerPins,
  });
