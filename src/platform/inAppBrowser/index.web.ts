import { awaitForeground } from '../appState';
import { openAddress } from '../linking';

/** Shows the page in a tab of its own, and ends when the user is back at this one. */
export const openInAppBrowser = async (address: string) => {
  if (!(await openAddress(address))) throw new Error('The browser opens no such address');
  await awaitForeground();
};
