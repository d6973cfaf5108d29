import { Linking } from 'react-native';

/** Opens the application's page in the phone's settings, where permissions are given. */
export const openSystemSettings = () => {
  void Linking.openSettings();
};
