// Asked for once the first screen stands.
const loadKit = () => import('expo-in-app-updates');

/** Whether the phone's store has a newer version of the application. */
export const hasStoreUpdate = async () => (await (await loadKit()).checkForUpdate()).updateAvailable;

/** Opens the store's own update over the application: on iOS its page in the store. */
export const startStoreUpdate = async () => (await loadKit()).startUpdate();
