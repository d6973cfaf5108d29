import type { Building } from './building.mts';
import { users } from './people.mts';
import { userRoles } from './roles.mts';

/** Who belongs to a building has a role there. */
export const joinCondo = (building: Building, userId: string, condoId: string, roleId: string) => {
  const user = building.get(users, userId);
  if (!user) return;
  building.put(userRoles, { _id: userId, roles: { ...building.get(userRoles, userId)?.roles, [condoId]: roleId } });
  building.update(users, userId, {
    role: user.role ?? 'occupant',
    pending: false,
    condos: [...new Set([...user.condos, condoId])],
    pendings: user.pendings.filter((id) => id !== condoId),
  });
};

/** Also ends the wish to join. */
export const leaveCondo = (building: Building, userId: string, condoId: string) => {
  const { condos = [], pendings = [] } = building.get(users, userId) ?? {};
  const isOther = (id: string) => id !== condoId;
  building.update(users, userId, { condos: condos.filter(isOther), pendings: pendings.filter(isOther) });
};
