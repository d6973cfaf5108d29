import { useLoadable } from '~/core/hooks';
import { getTextForLang } from '~/core/texts';
import type { RoleInfoFragment } from '~/graphql';
import { getRoleOptions } from '~/server/rolesService';

const none: RoleInfoFragment[] = [];

/** The roles that occupants can have in a building, or in any; none while those of the former building are known. */
export const useOccupantRoles = (condoId: string | null | undefined) => {
  const { data, isOutdated } = useLoadable(
    async () => (await getRoleOptions(null, condoId ? [condoId] : null, { type: 'occupant' })) ?? none,
    [condoId],
  );
  return (!isOutdated && data) || none;
};

export const toOption = ({ _id, name }: RoleInfoFragment) => ({ _id, label: getTextForLang(name) ?? '' });
