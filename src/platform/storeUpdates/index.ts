// Asked for once the first screen stands.
const loadKit = () => import('expo-in-app-updates');

/** Whether the phone's store has a newer version of the application. */
export const hasStoreUpdate = async () => (await (await loadKit()).checkForUpdate()).updateAvailable;

/**
 * Opens the store's own update over the application: on iOS its page in the store. Android shows it until the end: an
 * update in the background would start the application again in the middle of what the user writes.
 */
export const startStoreUpdate = async () => {
  const { startUpdate } = await loadKit();
  return (await startUpdate(true)) || startUpdate();
};
