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
