import type { UserDocument } from '~/server/meteor/documents';

interface SignInSettings {
  VLXenabled: boolean;
  hasCustomLogin: boolean;
  hasDoubleAuth: boolean;
}

/** People whom a client company signs in have no password here. */
export const canChangePassword = (
  { createdFrom }: Pick<UserDocument, 'createdFrom'>,
  { VLXenabled, hasCustomLogin, hasDoubleAuth }: SignInSettings,
) => {
  if (VLXenabled) return !createdFrom || Boolean(createdFrom.vlxId && !createdFrom.type);
  return !hasCustomLogin || hasDoubleAuth;
};

/** Managers, and people whom a client company signs in, have accounts that aren't theirs to delete. */
export const canDeleteAccount = (user: Pick<UserDocument, 'role' | 'createdFrom'>, settings: SignInSettings) =>
  user.role !== 'manager' && (!user.createdFrom || canChangePassword(user, settings));
