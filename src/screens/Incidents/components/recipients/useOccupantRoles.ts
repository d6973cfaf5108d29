import { useLoadable } from '~/core/hooks';
import { getRoleOptions } from '~/server/rolesService';

/** The roles that occupants can have in a building. */
export const useOccupantRoles = (condoId: string) =>
  useLoadable(async () => (await getRoleOptions(null, [condoId], { type: 'occupant' })) ?? [], [condoId]);
