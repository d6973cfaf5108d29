import { Linking, Platform } from 'react-native';
import type { SettingsPage } from './types';

const androidPages: Record<SettingsPage, string> = {
  bluetooth: 'android.settings.BLUETOOTH_SETTINGS',
  nfc: 'android.settings.NFC_SETTINGS',
  location: 'android.settings.LOCATION_SOURCE_SETTINGS',
};

/** Opens a page of the phone's settings; the application's own, where permissions are given, when the phone has none such. */
export const openSystemSettings = (page?: SettingsPage) => {
  const openOwn = () => Linking.openSettings();
  void (page && Platform.OS === 'android' ? Linking.sendIntent(androidPages[page]).catch(openOwn) : openOwn());
};
