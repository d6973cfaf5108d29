import { BackgroundFetchService } from '~/core/backgroundTasks';
import { isKitOfAnother, stopForOthers } from '~/server/kitOwners';

const loadBridge = async () => (await import('./PackIdBridge')).PackIdModuleBridge;

/** While the program loads, also when the system starts it unseen. */
export const registerPackId = () => {
  BackgroundFetchService.registerFetchFunction('packIdInit', async () => {
    if (!(await isKitOfAnother('packId'))) await (await loadBridge()).initialization();
  });
  stopForOthers('packId', async () => (await loadBridge()).stopBle());
};
