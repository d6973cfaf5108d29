import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { Platform } from 'react-native';

/** The phone, and the application that is installed on it. */
export const device = {
  platform: Platform.OS as string,
  platformVersion: String(Platform.Version),
  applicationVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
};
