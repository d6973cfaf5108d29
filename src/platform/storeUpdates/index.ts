import { applicationId } from 'expo-application';
import { Linking } from 'react-native';
import { openAlone } from '../modals';

// Asked for once the first screen stands.
const loadKit = () => import('expo-in-app-updates');

/** Whether the phone's store has a newer version of the application. */
export const hasStoreUpdate = async () => (await (await loadKit()).checkForUpdate()).updateAvailable;

/**
 * Opens the store's own update over the application: on iOS its page in the store. Android must show it until the end:
 * in the background, it would start the application again in the middle of what the user writes. Where that can't be,
 * as after an update that was broken off, the store's page opens too.
 */
export const startStoreUpdate = async () => {
  const { startUpdate } = await loadKit();
  const hasStarted = await openAlone(() => startUpdate(true), { tellsEnd: false });
  if (!hasStarted) await Linking.openURL(`market://details?id=${applicationId}`);
};
