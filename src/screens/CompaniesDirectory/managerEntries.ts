import { matchesSearch } from '~/components/matchesSearch';
import { getUserName } from '~/core/people';
import { splitPhoneNumber } from '~/core/people/phoneNumber';
import type { Collections } from '~/server/meteor/documents';
import type { ManagerEntry } from './directoryEntries';

export const toManagerEntry = ({ _id, profile, avatar, emails }: Collections['bd-managers']): ManagerEntry => ({
  _id,
  profile: profile && { ...profile, role: profile.statusToOccupant },
  avatar,
  emails,
});

/** A manager without an account. */
export const toUnregisteredEntry = (document: Collections['gestionnairesUnregistered']): ManagerEntry => {
  const { _id, firstname, lastname, function: role, phone, avatar } = document;
  return { _id, profile: { firstname, lastname, role, ...splitPhoneNumber(phone) }, avatar, isUnregistered: true };
};

/** By name or by what they do. */
export const filterManager = (managers: ManagerEntry[], searchText: string) =>
  managers.filter((manager) =>
    [getUserName(manager), manager.profile?.role].some((text) => matchesSearch(text, searchText)),
  );
