import type { UserDocument } from '~/server/meteor/documents';

interface SignInSettings {
  VLXenabled: boolean;
  hasCustomLogin: boolean;
  hasDoubleAuth: boolean;
}

/** Managers, and people whom a client company signs in, have accounts that aren't theirs to delete. */
export const canDeleteAccount = (
  { role, createdFrom }: Pick<UserDocument, 'role' | 'createdFrom'>,
  { VLXenabled, hasCustomLogin, hasDoubleAuth }: SignInSettings,
) => {
  if (role === 'manager') return false;
  if (!createdFrom) return true;
  return VLXenabled ? Boolean(createdFrom.vlxId && !createdFrom.type) : !hasCustomLogin || hasDoubleAuth;
};
