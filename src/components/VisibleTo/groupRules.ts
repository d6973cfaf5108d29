import { t } from '~/translations';

interface UserGroup {
  _id: string;
  label: string | null;
}

/** Who sees a post, in words. It can be for groups that its author isn't offered: these are only counted. */
export const describeGroups = (groupIds: readonly string[], offered: readonly UserGroup[]) => {
  if (groupIds.length === 0) return t('EVERYONE');
  const known = offered.filter(({ _id }) => groupIds.includes(_id));
  const others = groupIds.length - known.length;
  return [...known.map(({ label }) => label), others > 0 && t('NUMBER_OF_GROUPS', { count: others })]
    .filter(Boolean)
    .join(', ');
};

/** Those that were chosen, in the order in which they are offered. */
export const sortGroups = (groupIds: readonly string[], offered: readonly UserGroup[]) => {
  const places = new Map(offered.map(({ _id }, place) => [_id, place]));
  const placeOf = (id: string) => places.get(id) ?? offered.length;
  return [...groupIds].sort((one, other) => placeOf(one) - placeOf(other));
};
