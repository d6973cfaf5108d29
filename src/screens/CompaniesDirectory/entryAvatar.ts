import type { PvUserAvatarProps } from '~/components/PvUserAvatar';
import type { DirectoryEntry } from './directoryEntries';

/** Where an entry's picture is kept; those of people are the usual ones. Some servers give a text to draw initials from. */
export const getAvatarProps = (entry: DirectoryEntry): Pick<PvUserAvatarProps, 'forUser' | 'section'> => {
  const avatar: unknown = entry.avatar;
  if (typeof avatar === 'string') return { forUser: avatar };
  const source = entry.avatar && 'source' in entry.avatar ? entry.avatar.source : undefined;
  // A company's status isn't that of somebody who is online.
  const status = 'status' in entry && typeof entry.status === 'object' ? entry.status : undefined;
  return { forUser: { ...entry, status }, section: source ?? undefined };
};
