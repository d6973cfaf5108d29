import { accounts } from '../building/accounts.mts';
import type { Building } from '../building/building.mts';
import { idOf } from '../building/ids.mts';
import { type User, users } from '../building/people.mts';
import { isOnline } from '../building/presence.mts';
import { preferencesOf } from '../building/residents.mts';
import { userRoles } from '../building/roles.mts';
import type { Caller } from './feature.mts';

/** What managers know of somebody beside that. */
const describeAccount = (building: Building, { _id, profile, emails, pending = false, pendings, createdAt }: User) => ({
  profile,
  emails,
  pending,
  pendings,
  roles: building.get(userRoles, _id)?.roles,
  noPassword: building.get(accounts, _id)?.isActivated === false,
  createdAt,
});

/**
 * What others may know of somebody; managers also how to reach them, and their account. Every publication describes
 * people like this: of a document that several publish, a device keeps the fields of the first.
 */
export const describePerson = ({ building, user }: Caller, person: User) => {
  const { _id, role = 'occupant', condos, profile, avatar, companyByCondo } = person;
  const { firstname, lastname } = profile;
  return {
    _id,
    role,
    condos,
    // Occupants may call those who answer for the building.
    profile: role === 'manager' ? profile : { firstname, lastname },
    avatar,
    companyByCondo,
    status: { online: isOnline(building, _id), idle: false },
    ...(user.role === 'manager' && describeAccount(building, person)),
  };
};

/** Each once, however often they are named. */
export const describePeople = (caller: Caller, ids: string[]) =>
  [...new Set(ids)]
    .flatMap((id) => caller.building.get(users, id) ?? [])
    .map((person) => describePerson(caller, person));

/** What a device knows of its own user: everything, and who has blocked them. */
export const describeSelf = ({ building, user }: Caller) => {
  const blockedBy = building.list(users).filter(({ blockedUsers }) => blockedUsers?.includes(user._id));
  const preferences = user.condos.map((condoId) => [condoId, preferencesOf(building, user._id, condoId)]);
  return {
    ...user,
    blockedBy: blockedBy.map(({ _id }) => _id),
    preferences: Object.fromEntries(preferences),
    identities: user.role === 'manager' ? { gestionnaireId: idOf('Bright Lane Estates') } : undefined,
    roles: building.get(userRoles, user._id)?.roles,
    noPassword: building.get(accounts, user._id)?.isActivated === false,
  };
};
