import type { ExpoConfig } from 'expo/config';
import { buildSettings } from './src/core/config/buildSettings.ts';
import { withBeacons } from './src/platform/bluetooth/withBeacons.ts';
import { withNetworkSecurity } from './src/platform/http/networkSecurity.ts';
import { withFreshLinks } from './src/platform/links/withFreshLinks.ts';
import { withOtherApplications } from './src/platform/otherApplications/withOtherApplications.ts';
import { permissionTexts } from './src/translations/permissionTexts.ts';

const settings = buildSettings();
const { build, webHost, updatesUrl, updatesCertificate, deployment } = settings;

/** The client's web application: its links open the application, and its passwords are offered there. */
const webDomain = build === 'local' ? '' : webHost;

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

/** Drawn by src/assets/generator/drawIcon.mts. */
const pictures = './src/assets/application';
const brandColor = '#2f4858';

const config: ExpoConfig = {
  name: settings.name,
  slug: 'dovra',
  scheme: 'dovra',
  version: '1.0.0',
  orientation: 'portrait',
  icon: `${pictures}/icon.png`,
  userInterfaceStyle: 'light',
  runtimeVersion: { policy: 'appVersion' },
  updates,
  locales: Object.fromEntries(Object.entries(permissionTexts).map(([language, ios]) => [language, { ios }])),
  ios: {
    bundleIdentifier: settings.iosBundle,
    buildNumber: settings.iosBuildNumber,
    appleTeamId: settings.appleTeamId || undefined,
    associatedDomains: webDomain ? [`applinks:${webDomain}`, `webcredentials:${webDomain}`] : [],
    infoPlist: {
      AppStoreID: settings.appleAppId,
      CFBundleLocalizations: Object.keys(permissionTexts), // else the phone's own parts are English
      ...permissionTexts.en,
    },
  },
  android: {
    package: settings.androidBundle,
    versionCode: settings.androidVersionCode,
    scheme: settings.androidBundle, // on which the sign-in pages come back; iOS takes its own by itself
    adaptiveIcon: {
      foregroundImage: `${pictures}/foreground.png`,
      monochromeImage: `${pictures}/monochrome.png`,
      backgroundColor: brandColor,
    },
    intentFilters: webDomain
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: { scheme: 'https', host: webDomain },
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : [],
    permissions: [
      'android.permission.ACCESS_COARSE_LOCATION',
      'android.permission.ACCESS_FINE_LOCATION',
      'android.permission.BLUETOOTH_ADVERTISE',
      'android.permission.NFC',
    ],
    blockedPermissions: [
      'android.permission.RECORD_AUDIO', // films are recorded by the phone's own camera
      'android.permission.SYSTEM_ALERT_WINDOW', // the development tools' own
      'android.permission.WRITE_CONTACTS', // the address book is only read
    ],
  },
  web: { bundler: 'metro', output: 'single' },
  experiments: { chunking: { mode: 'granular' } }, // else the first page loads what only later screens share
  plugins: [
    [
      'onesignal-expo-plugin', // has to come first
      {
        mode: build === 'released' ? 'production' : 'development',
        iPhoneDeploymentTarget: '16.4', // as the application's own
        smallIcons: [`${pictures}/notification.png`],
        smallIconAccentColor: brandColor,
      },
    ],
    ['expo-splash-screen', { image: `${pictures}/launch.png`, imageWidth: 120 }],
    'expo-system-ui', // the phone's own dialogs are as light as the screens
    'expo-background-task',
    ['expo-calendar', { remindersPermission: false, writeOnlyAccess: true }],
    [
      'react-native-permissions',
      { iosPermissions: ['Bluetooth', 'Camera', 'LocationAlways', 'LocationWhenInUse', 'PhotoLibrary'] },
    ],
    // Android finds readers only with the location, so the plugin mustn't give it up.
    'react-native-ble-plx',
    ['react-native-nfc-manager', { includeNdefEntitlement: false }],
  ],
};

const withApplications = withOtherApplications(config, {
  addresses: ['zenpark://', settings.vevevidAddress, ...settings.otherSchemes],
  packages: [settings.vevevidPackage, ...settings.otherPackages],
});

export default () =>
  withNetworkSecurity(withBeacons(withFreshLinks(withApplications)), {
    allowPlainHttp: build === 'local',
    plainHttpHosts: settings.plainHttpHosts,
    pinnedHost: `api.${settings.domain}`,
    pins: settings.apiServerPins,
  });
