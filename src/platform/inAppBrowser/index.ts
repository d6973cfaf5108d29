import { openBrowserAsync } from 'expo-web-browser';
import { awaitForeground } from '../appState';
import { openAlone } from '../modals';

/** Shows a page over the application, and ends when the user has closed it. */
export const openInAppBrowser = async (address: string) => {
  const { type } = await openAlone(() => openBrowserAsync(address));
  // Android only says that the page is open.
  if (type === 'opened') await awaitForeground();
};
