import { Meteor } from '~/server/meteor';
import { sendChange } from '~/server/sendOnce';

export const accountService = {
  /** Without a file the user has no photo any more. */
  setAvatarId: (fileId: string | null) => sendChange(() => Meteor.call('setAvatarId', fileId)),
};
