import type { VmHostFragment } from '~/graphql';
import type { UserDocument } from '~/server/meteor/documents';

type Host = Pick<VmHostFragment, '_id' | 'firstName' | 'lastName'> | null | undefined;

/** A person as the form's pickers know one. */
const toPerson = ({ _id, firstName, lastName }: NonNullable<Host>) => ({
  _id,
  profile: { firstname: firstName ?? undefined, lastname: lastName ?? undefined },
});

/** Who invites: the visit's host, or for a new visit whoever makes it. */
export const defaultInvitedByValue = (host: Host, user?: Pick<UserDocument, '_id' | 'profile'> | null) => {
  if (!host) return user ? [{ _id: user._id, profile: user.profile }] : undefined;
  const { _id, profile } = toPerson(host);
  return [
    {
      _id: _id || user?._id || '',
      profile: {
        firstname: profile.firstname ?? user?.profile?.firstname,
        lastname: profile.lastname ?? user?.profile?.lastname,
      },
    },
  ];
};

export const defaultPossibleHostValue = (host: Host) => (host ? [toPerson(host)] : []);
