import { getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { modelName } from 'expo-device';
import { Platform } from 'react-native';

/** The phone, and the application that is installed on it. */
export const device = {
  platform: Platform.OS as string,
  platformVersion: String(Platform.Version),
  applicationVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
  /** What its users would call it. */
  name: modelName ?? Platform.OS,
};

/** Of the addresses that only this application opens. */
export const applicationScheme = [Constants.expoConfig?.scheme].flat()[0] ?? '';

/** Stays the same as long as the application is installed. */
export const getDeviceId = async () => (Platform.OS === 'android' ? getAndroidId() : getIosIdForVendorAsync());
