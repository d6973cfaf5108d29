import { takeStart } from '~/core/texts';
import { type FileSize, getFileAddress } from '~/server/attachments';
import type { AvatarRecord } from './avatarRecord';

const getFlatNames = ({ firstname, lastname, firstName, lastName }: AvatarRecord) => {
  if (firstname && lastname) return [firstname, lastname];
  return firstName && lastName ? [firstName, lastName] : undefined;
};

const getWords = (forUser: AvatarRecord = {}, user: AvatarRecord | string = {}): (string | null | undefined)[] => {
  if (typeof user === 'string') return user.split(' ');
  if (forUser.profile) return [forUser.profile.firstname, forUser.profile.lastname];
  const flat = getFlatNames(forUser);
  if (flat) return flat;
  if (user.profile) return [user.profile.firstname || user.firstname, user.profile.lastname || user.lastname];
  return getFlatNames(user) ?? [forUser.name];
};

/** What screen readers call the person. */
export const getDisplayName = (forUser?: AvatarRecord, user?: AvatarRecord | string) =>
  getWords(forUser, user || undefined)
    .filter(Boolean)
    .join(' ');

/** The initials of two names, or the first two letters of a single one; nothing for somebody without a name. */
export const getTitle = (forUser?: AvatarRecord, user?: AvatarRecord | string) => {
  const [first, second] = getWords(forUser, user || undefined);
  if (!first) return undefined;
  return (second ? takeStart(first, 1) + takeStart(second, 1) : takeStart(first, 2)).toUpperCase();
};

interface PictureRequest {
  forUser?: AvatarRecord;
  user?: AvatarRecord | string;
  /** Addresses that the caller knows. */
  avatar?: Partial<Record<FileSize, string>>;
  section: string;
  size: FileSize;
}

/** The address of somebody's picture, if there is one. */
export const getPictureAddress = ({ forUser, user, avatar, section, size }: PictureRequest) => {
  const locate = (file: AvatarRecord['avatar']) =>
    file ? (getFileAddress(file, section, size) ?? file.path) : undefined;
  const own = locate(forUser?.avatar ?? forUser?.logo);
  if (own || avatar) return own ?? avatar?.[size];
  return typeof user === 'object' ? locate(user.avatar) : undefined;
};

export const getPresence = (...records: (AvatarRecord | string | undefined)[]) => {
  const status = records.map((record) => (typeof record === 'object' ? record.status : undefined)).find(Boolean);
  if (!status) return undefined;
  if (status.idle) return 'idle';
  return status.online ? 'online' : 'offline';
};
