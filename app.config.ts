import type { ExpoConfig } from 'expo/config';

export default (): ExpoConfig => ({
  name: process.env.EXPO_PUBLIC_NAME || 'Bright Lane',
  slug: 'dovra',
  scheme: 'dovra',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  ios: { bundleIdentifier: process.env.EXPO_PUBLIC_IOS_BUNDLE || 'test.brightlane.dovra' },
  android: { package: process.env.EXPO_PUBLIC_ANDROID_BUNDLE || 'test.brightlane.dovra' },
  web: { bundler: 'metro', output: 'single' },
});
