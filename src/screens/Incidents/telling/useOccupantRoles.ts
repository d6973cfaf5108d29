import { useLoadable } from '~/core/hooks';
import { getRoleOptions } from '~/server/rolesService';

/** The roles that occupants can have in a building; none when they can't be read, since others can be told all the same. */
export const useOccupantRoles = (condoId: string) => {
  const roles = useLoadable(async () => (await getRoleOptions(null, [condoId], { type: 'occupant' })) ?? [], [condoId]);
  return { ...roles, data: roles.data ?? (roles.isLoading ? undefined : []) };
};
