import { BackgroundFetchService } from '~/core/backgroundTasks';
import { isKitOfAnother } from '~/server/kitOwners';

/** While the program loads, also when the system starts it unseen. */
export const registerHid = () =>
  BackgroundFetchService.registerFetchFunction('hidInit', async () => {
    if (await isKitOfAnother('hid')) return;
    await (await import('./HidBridge')).HidModuleBridge.initBackgroundFetch();
  });
