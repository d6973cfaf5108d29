import { dismissAllModals } from '~/navigation/operations';
import { removalsKey } from '~/navigation/redirections/deviceRemovals';
import { deviceStorage } from '~/platform/storage';
import { Dovralink } from '~/server/signIn';

/** The next user of the device finds nothing of this one. */
export const logOut = async () => {
  await Dovralink.logout();
  try {
    // What a server still has to hear, or this user's notifications go on coming.
    const keys = (await deviceStorage.getAllKeys()).filter((key) => key !== removalsKey);
    await deviceStorage.multiRemove(keys);
  } catch (error) {
    console.warn('error in remove items from async storage', error);
  }
  await dismissAllModals();
};
