import { openBrowserAsync } from 'expo-web-browser';
import { watchForeground } from '../appState';

const awaitReturn = () =>
  new Promise<void>((resolve) => {
    const stopWatching = watchForeground(() => {
      stopWatching();
      resolve();
    });
  });

/** Shows a page over the application, and ends when the user has closed it. */
export const openInAppBrowser = async (address: string) => {
  const { type } = await openBrowserAsync(address);
  // Android only says that the page is open.
  if (type === 'opened') await awaitReturn();
};
