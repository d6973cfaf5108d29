/*
 * Lets managers look up the people of their buildings: colleagues, occupants, and those waiting to
 * be let in. Each publication first narrows the buildings to those where the caller holds the
 * right it needs, and refuses when none is left. The list then searches and pages what remains,
 * while the detail pages look for one person who shares a building with the caller.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { isInvited, waitsIn } from '../../building/memberships.mts';
import { plainNameOf, toPlain, type User, users } from '../../building/people.mts';
import { describeResident } from '../../building/residents.mts';
import { hasRight } from '../../building/rights.mts';
import { userRoles } from '../../building/roles.mts';
import { describePerson } from '../describePerson.mts';
import { type Caller, type Feature, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/** Those of the buildings asked about in which the caller manages, and has the right. */
const managedCondosOf = (caller: Caller, condoIds: string[], right: Right) => {
  // Anyone but a manager ends with an empty list and so with a 403. A manager who asks about three
  // buildings and has the right in two goes on with those two; the third drops out silently.
  const managed = caller.user.role === 'manager' ? condoIds.filter((condoId) => hasRight(caller, condoId, right)) : [];
  if (managed.length === 0) throw new ServerError(403, 'Not allowed');
  return managed;
};

const listManagers = (caller: Caller, condoIds: string[]) => {
  const managed = managedCondosOf(caller, condoIds, 'managerList.seeManager');
  return caller.building
    .list(users)
    .filter(({ role, condos }) => role === 'manager' && condos.some((condoId) => managed.includes(condoId)))
    .sort((one, other) => plainNameOf(one).localeCompare(plainNameOf(other)));
};

/** Those who belong to a building or are invited to it, or those who wait to be let in; the newest first. */
const listOccupants = (caller: Caller, condoIds: string[], isWaiting: boolean, roleId: unknown) => {
  const { building } = caller;
  const managed = managedCondosOf(caller, condoIds, 'trombi.see');
  // The buildings that count for a person depend on the list: those they wait for, or those they
  // belong to plus the pending ones of somebody invited. Managers have no places among the
  // members.
  const placesOf = (user: User) => {
    if (isWaiting) return waitsIn(building, user);
    return user.role === 'manager' ? [] : [...user.condos, ...(isInvited(building, user) ? user.pendings : [])];
  };
  // Roles are held per building, so the role must fit in the same building that made the person
  // match. Without a roleId everybody passes.
  const hasRole = ({ _id }: User, condoId: string) =>
    !roleId || building.get(userRoles, _id)?.roles[condoId] === roleId;
  return building
    .list(users)
    .filter((user) => placesOf(user).some((condoId) => managed.includes(condoId) && hasRole(user, condoId)))
    .sort((one, other) => other.createdAt.getTime() - one.createdAt.getTime());
};

/** Somebody whose page a manager opens; nobody who neither belongs to one of the manager's buildings nor wants to. */
const findManaged = (caller: Caller, userId: string, right: Right) => {
  const { building, user } = caller;
  const person = building.get(users, userId);
  const places = [...(person?.condos ?? []), ...(person?.pendings ?? [])];
  // Pending buildings count too, so a manager can open the page of somebody who still waits.
  const shared = places.filter((condoId) => user.condos.includes(condoId));
  // With nothing shared, the right is checked against all the caller's buildings. Whoever lacks it
  // everywhere gets a 403 as usual, and others get an empty answer, the same for a stranger as for
  // an unknown id.
  managedCondosOf(caller, shared.length > 0 ? shared : user.condos, right);
  return person && shared.length > 0 ? [person] : [];
};

const feature: Feature = {
  publications: {
    ...pagedPublications({
      'manager-user-list': {
        list(caller, value, { userType, activeList, searchText, roleId }) {
          const condoIds = condosOf(caller, value);
          // Only an explicit false for activeList asks for those who wait; when it is left out,
          // the members are listed.
          const people =
            userType === 'manager'
              ? listManagers(caller, condoIds)
              : listOccupants(caller, condoIds, activeList === false, roleId);
          // Anything but a string searches for nothing, and an empty search keeps everybody.
          const search = typeof searchText === 'string' ? toPlain(searchText.trim()) : '';
          const found = people.filter(
            (user) => plainNameOf(user).includes(search) || user.emails.some(({ address }) => address.includes(search)),
          );
          return listOf(found, (shown) => ({ users: shown.map((person) => describePerson(caller, person)) }));
        },
      },
    }),
    'managerSide-manager-details': publication([text], (caller, userId) => ({
      users: findManaged(caller, userId, 'managerList.seeManager').map((person) => describePerson(caller, person)),
    })),
    'managerSide-occupant-details': publication([text], (caller, userId) => {
      // Both lists are built from the one result, so a person and their resident entry come
      // together or not at all.
      const found = findManaged(caller, userId, 'trombi.seeOccupantDetails');
      return {
        users: found.map((person) => describePerson(caller, person)),
        residents: found.map((person) => describeResident(caller.building, person)),
      };
    }),
  },
};
export default feature;
