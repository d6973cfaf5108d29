import { Linking } from 'react-native';
import type { OtherApplication } from './types';

export type * from './types';

/** Fails when the phone can't say. */
export const isInstalled = async ({ address }: OtherApplication) => Boolean(address) && Linking.canOpenURL(address);

/** Fails when the application isn't there. */
export const openApplication = async ({ address }: OtherApplication) => {
  await Linking.openURL(address);
};
