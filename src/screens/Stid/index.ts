import { stopForOthers } from '~/server/kitOwners';
import { IS_IOS } from '~/theme';
import { wasStidUsed } from './stidUse';

/** The system may start the program unseen, too. */
const startAgain = async () => {
  if (await wasStidUsed()) await (await import('./StidNativeModule')).StidNativeModule.autoStart();
};

/** While the program loads. */
export const registerStid = () => {
  if (IS_IOS) startAgain().catch((error) => console.warn('The badge did not start again', error));
  stopForOthers('stid', async () => (await import('./StidBridge')).STiDKeys.stopScan());
};
