/*
 * Finds the people of a condo and the user groups they belong to. The user list is narrowed step
 * by step by condo, role, right and name, then described and paged; the group queries filter one
 * shared list.
 */
import type { UserListQuery } from '../../../src/graphql/generated/schema.ts';
import { plainNameOf, toPlain, users } from '../../building/people.mts';
import { rightsIn } from '../../building/roles.mts';
import { userGroups } from '../../building/userGroups.mts';
import { describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

/**
 * getUserGroupsByUser looks only within the caller's own condos, even if condoIds names others.
 * getUserCompanyId gives undefined when the caller has no company for the condo.
 */
const feature: Feature = {
  userList: answer(
    ({ condoId, cursor, searchBy }: { condoId: string; cursor?: string | null; searchBy: UserListQuery }, caller) => {
      // A role or right that isn't given leaves its filter open. A right is compared as one text:
      // module 'guest' with right 'see' becomes 'guest.see'.
      const { role, right, text } = searchBy;
      const found = caller.building
        .list(users)
        .filter(({ condos }) => condos.includes(condoId))
        .filter((user) => !role || user.role === role)
        .filter(
          ({ _id }) => !right || rightsIn(caller.building, _id, condoId).includes(`${right.module}.${right.right}`),
        )
        .filter((user) => plainNameOf(user).includes(toPlain(text ?? '')));
      return pageOf(['people', condoId, searchBy], found.map(describeUser), { cursor });
    },
  ),
  getUserGroupsByCondoId: answer(({ condoId }: { condoId: string }, { building }) =>
    building.list(userGroups).filter((group) => group.condoId === condoId),
  ),
  getUserGroupsByUser: answer(
    ({ condoIds, userId }: { condoIds?: string[] | null; userId: string }, { building, user }) =>
      building
        .list(userGroups)
        .filter(({ condoId }) => user.condos.includes(condoId) && (!condoIds || condoIds.includes(condoId)))
        .filter(({ memberIds }) => memberIds.includes(userId)),
  ),
  getUserCompanyId: answer(({ condoId }: { condoId: string }, { user }) => user.companyByCondo?.[condoId]),
};
export default feature;
