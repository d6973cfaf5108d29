import { type Building, type Row, table } from './building.mts';
import { moduleSets } from './condos.mts';
import { idOf } from './ids.mts';
import { allModules, rightsOf } from './modules.mts';
import { users } from './people.mts';

export interface Role extends Row {
  name: string;
  type: 'occupant' | 'manager';
  rights: string[];
}

const allRights = (type: Role['type']) => allModules.flatMap((module) => rightsOf(type, module));

export const roles = table<Role>(() => [
  { _id: idOf('role occupant'), name: 'Occupant', type: 'occupant', rights: allRights('occupant') },
  { _id: idOf('role manager'), name: 'Building manager', type: 'manager', rights: allRights('manager') },
  {
    _id: idOf('role reception'),
    name: 'Reception',
    type: 'manager',
    rights: ['guest', 'messenger', 'messengerGestionnaire', 'visitorManagement'].flatMap((module) =>
      rightsOf('manager', module),
    ),
  },
]);

/** The role of each user by building; `_id` is the user's. */
export const userRoles = table<Row & { roles: Record<string, string> }>((building) =>
  building.list(users).map(({ _id, role, condos }) => ({
    _id,
    roles: Object.fromEntries(condos.map((condoId) => [condoId, idOf(`role ${role}`)])),
  })),
);

/** What a role brings in a building: its rights for the modules that the building offers. */
export const rightsOfRole = (building: Building, roleId: string | undefined, condoId: string): string[] => {
  const role = building.get(roles, roleId);
  const offered = building.get(moduleSets, condoId)?.modules ?? [];
  const brought = new Set(offered.flatMap((module) => rightsOf('manager', module)));
  return role?.rights.filter((right) => brought.has(right)) ?? [];
};

/** What a user may do in a building. */
export const rightsIn = (building: Building, userId: string, condoId: string) =>
  rightsOfRole(building, building.get(userRoles, userId)?.roles[condoId], condoId);
