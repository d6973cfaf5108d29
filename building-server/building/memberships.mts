import { accounts, digest, setPassword } from './accounts.mts';
import type { Building } from './building.mts';
import { type User, users } from './people.mts';
import { userRoles } from './roles.mts';

const setRole = (building: Building, userId: string, condoId: string, roleId?: string) => {
  const { [condoId]: _former, ...others } = building.get(userRoles, userId)?.roles ?? {};
  building.put(userRoles, { _id: userId, roles: roleId ? { ...others, [condoId]: roleId } : others });
};

/** The user waits for an answer there, with the role that they would have. */
export const askToJoin = (building: Building, userId: string, condoId: string, roleId: string) => {
  const { pendings = [] } = building.get(users, userId) ?? {};
  building.update(users, userId, { pendings: [...new Set([...pendings, condoId])] });
  setRole(building, userId, condoId, roleId);
};

/** Who belongs to a building has a role there. */
export const joinCondo = (building: Building, userId: string, condoId: string, roleId: string) => {
  const user = building.get(users, userId);
  if (!user) return;
  setRole(building, userId, condoId, roleId);
  building.update(users, userId, {
    role: user.role ?? 'occupant',
    pending: false,
    condos: [...new Set([...user.condos, condoId])],
    pendings: user.pendings.filter((id) => id !== condoId),
    companyPendings: undefined,
  });
};

/** Also ends the wish to join. The role goes too, and with it all rights. */
export const leaveCondo = (building: Building, userId: string, condoId: string) => {
  const { condos = [], pendings = [], companyPendings } = building.get(users, userId) ?? {};
  const isOther = (id: string) => id !== condoId;
  building.update(users, userId, {
    condos: condos.filter(isOther),
    pendings: pendings.filter(isOther),
    companyPendings: companyPendings?.filter(isOther),
  });
  setRole(building, userId, condoId);
};

/** A manager has invited them, and they haven't chosen a password yet. */
export const isInvited = (building: Building, { _id, pending }: User) =>
  !pending && building.get(accounts, _id)?.isActivated === false;

/** The buildings whose managers have yet to say whether the user may come in. */
export const waitsIn = (building: Building, user: User) =>
  isInvited(building, user) ? [] : [...user.pendings, ...(user.companyPendings ?? [])];

export const listWaiting = (building: Building, condoId: string) =>
  building.list(users).filter((user) => waitsIn(building, user).includes(condoId));

/** Who was invited comes in by choosing a password. */
export const choosePassword = (building: Building, user: User, password: string) => {
  const roles = building.get(userRoles, user._id)?.roles ?? {};
  const offered = isInvited(building, user) ? user.pendings : [];
  setPassword(building, user._id, digest(password));
  for (const condoId of offered) joinCondo(building, user._id, condoId, roles[condoId] ?? '');
};
