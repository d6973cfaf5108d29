import { Meteor } from '~/server/meteor';

export const accountService = {
  /** Without a file the user has no photo any more. */
  setAvatarId: (fileId: string | null) => Meteor.call('setAvatarId', fileId),
};
