import { Linking, Platform } from 'react-native';
import type { SettingsPage } from './types';

const androidPages: Record<SettingsPage, string> = {
  bluetooth: 'android.settings.BLUETOOTH_SETTINGS',
  nfc: 'android.settings.NFC_SETTINGS',
  location: 'android.settings.LOCATION_SOURCE_SETTINGS',
};

const iosPages: Partial<Record<SettingsPage, string>> = {
  bluetooth: 'App-Prefs:Bluetooth',
  location: 'App-Prefs:Privacy&path=LOCATION',
};

const openPage = async (page: SettingsPage) => {
  if (Platform.OS === 'android') return Linking.sendIntent(androidPages[page]);
  const address = iosPages[page];
  return address ? Linking.openURL(address) : Linking.openSettings();
};

export const hasSystemSettings = true;

/** Opens a page of the phone's settings; the application's own, where permissions are given, when the phone has none such. */
export const openSystemSettings = (page?: SettingsPage) => {
  const openOwn = () => Linking.openSettings();
  void (page ? openPage(page).catch(openOwn) : openOwn());
};
