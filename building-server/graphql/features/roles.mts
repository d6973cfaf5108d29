/*
 * Lists roles, tells which rights they give in a building and lets managers assign them. A role
 * without condoIds holds for all buildings, so it passes any filter by building. The two
 * permission queries differ in their start: one goes from a given role, the other from a user's
 * rights, and the latter looks only through the caller's own buildings.
 */
import type { RoleSearchByInput } from '../../../src/graphql/generated/schema.ts';
import type { Building } from '../../building/building.mts';
import { condos } from '../../building/condos.mts';
import { type Role, rightsIn, rightsOfRole, roles, userRoles } from '../../building/roles.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

/**
 * For a role without condoIds the answer lists every building and sets allBuildings, so a reader
 * needn't treat the missing list as a special case.
 */
const describeRole = (building: Building, { _id, name, type, rights, condoIds }: Role) => ({
  _id,
  type,
  name,
  permissions: rights,
  condoIds: condoIds ?? building.list(condos).map((condo) => condo._id),
  allBuildings: !condoIds,
  globalRole: true,
  isAllowedEdit: false,
});

const feature: Feature = {
  getRoleList: answer(
    ({ searchBy, condoIds: asked }: { searchBy: RoleSearchByInput; condoIds?: string[] | null }, { building }) =>
      building
        .list(roles)
        .filter(({ type }) => !searchBy.type || type === searchBy.type)
        .filter(({ condoIds }) => !asked || !condoIds || condoIds.some((id) => asked.includes(id)))
        .map((role) => describeRole(building, role)),
  ),
  getRoleById: answer(({ roleId }: { roleId: string }, { building }) => {
    const role = building.get(roles, roleId);
    return role && describeRole(building, role);
  }),
  buildingHasPermission: answer(
    ({ roleId, condoId, permission }: { roleId: string; condoId: string; permission: string }, { building }) =>
      rightsOfRole(building, building.get(roles, roleId), condoId).includes(permission),
  ),
  userBuildingsWithPermission: answer(
    ({ userId, permission }: { userId: string; permission: string }, { building, user }) =>
      user.condos.filter((condoId) => rightsIn(building, userId, condoId).includes(permission)),
  ),
  editUserRole: answer(
    ({ userId, condoId, roleId }: { userId: string; condoId: string; roleId: string }, { building, user }) => {
      // This goes by the caller's general role, not by a right in the building named.
      if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers give roles');
      const held = building.get(userRoles, userId);
      if (!held || !building.get(roles, roleId)) throw refusal('BAD_REQUEST', 'No such user or role');
      // A user holds one role per building. The spread keeps the roles held elsewhere, and the new
      // one replaces whatever was held in this building.
      return building.update(userRoles, userId, { roles: { ...held.roles, [condoId]: roleId } });
    },
  ),
};
export default feature;
