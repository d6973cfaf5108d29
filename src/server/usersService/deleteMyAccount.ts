import { dismissAllModals } from '~/navigation/operations';
import type { ToastRef } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';

/**
 * Leaves the application on the sign-in page once the account is gone; a refusal leaves the user where they are. So does
 * a lost answer: if the server did delete the account, it refuses to resume the login when the connection is back.
 */
export const deleteMyAccount = async (toastRef?: ToastRef) => {
  const address = Meteor.user.emails?.[0]?.address ?? '';
  try {
    if (Dovralink.shouldFakeRemove(address)) await Dovralink.addFakeRemovedUser(address);
    else await Meteor.deleteAccount();
  } catch (error) {
    console.warn('The account was not deleted', error);
    toastRef?.current?.show({ type: 'error', text: t('ERROR_OCCUPANT_ACTION') });
    return;
  }
  await Dovralink.logout();
  await dismissAllModals();
};
