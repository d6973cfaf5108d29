import type { Right } from '~/core/buildings';
import type { UserDocument } from '~/server/meteor/documents';

/** Tells of a building whether the user may say there who comes in. */
type MayDecide = (condoId: string) => boolean;

/** Somebody may have a password, and wait in a further building. */
export const isInvited = ({ pending, pendings = [], noPassword }: Partial<UserDocument>, selectedId?: string | null) =>
  !pending && noPassword !== false && (selectedId ? pendings.includes(selectedId) : pendings.length > 0);

/** Where people wait who have named a company in place of a building: they have been given a role there. */
const getOtherPlaces = ({ roles = {}, condos = [], pendings = [] }: UserDocument) =>
  Object.keys(roles).filter((condoId) => ![...condos, ...pendings].includes(condoId));

/** The building into which somebody is let: the selected one, else the last in which they wait. */
export const findAcceptingCondo = (user: UserDocument, selectedId: string | null | undefined, mayDecide: MayDecide) => {
  if (selectedId) return selectedId;
  const waitsThere = Object.keys(user.roles ?? {}).filter((condoId) => user.pendings?.includes(condoId));
  return waitsThere.findLast(mayDecide) ?? getOtherPlaces(user).findLast(mayDecide) ?? '';
};

/** The buildings that a refusal is about: one, or all that somebody may mean who has only named a company. */
export const findRefusingCondos = (user: UserDocument, selectedId: string | null | undefined, mayDecide: MayDecide) => {
  if (selectedId) return [selectedId];
  const first = user.pendings?.find(mayDecide);
  return first ? [first] : getOtherPlaces(user).filter(mayDecide);
};

/** The buildings in which a manager may give somebody mobile keys. */
export const getKeyCondos = (condoIds: readonly string[] = [], hasRight: (right: Right, condoId: string) => boolean) =>
  condoIds.filter((id) => hasRight('assaAbloy.see', id) && hasRight('assaAbloy.createKey', id));

/** The buildings of an occupant that a manager may open: those of both, then those in which the occupant waits. */
export const getOpenCondos = (
  { condos, pendings = [] }: Pick<UserDocument, 'condos' | 'pendings'>,
  managedIds: readonly string[],
  knownIds: readonly string[],
) =>
  condos ? [...condos.filter((id) => managedIds.includes(id)), ...pendings.filter((id) => knownIds.includes(id))] : [];
