/*
 * Registers how the kit is stopped, importing it only when called.
 */
import { stopForOthers } from '~/server/kitOwners';

/** While the program loads. */
export const registerLenel = () => {
  stopForOthers('lenel', async () => (await (await import('~/platform/kits/lenel')).findLenel())?.calls.core_stop());
};
