import * as IntentLauncher from 'expo-intent-launcher';
import { Linking } from 'react-native';
import type { OtherApplication } from './types';

export type * from './types';

export const isInstalled = async ({ address, packageName }: OtherApplication) => {
  if (!packageName) return Boolean(address) && Linking.canOpenURL(address);
  return IntentLauncher.getApplicationIconAsync(packageName).then(
    () => true,
    () => false, // a missing package has no icon
  );
};

export const openApplication = async ({ address, packageName }: OtherApplication) => {
  if (packageName) IntentLauncher.openApplication(packageName);
  else await Linking.openURL(address);
};
