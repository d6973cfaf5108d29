import { concat, filter, map, merge, type Subscription, take } from 'rxjs';
import { type CondoId, changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { regions } from '~/core/config';
import { Meteor } from '~/server/meteor';
import type { MeteorUser } from '~/server/meteor/types';

const findLastCondo = ({ condos, lastCondoId }: MeteorUser) => {
  const last = lastCondoId ?? getSelectedCondoId();
  return last && condos?.includes(last) ? last : last && condos?.[0];
};

/** The building to go to when the selected one has been taken away from the user, and isn't just still on its way. */
const findNextCondo = () => {
  const selected = getSelectedCondoId();
  const { condos = [] } = Meteor.user;
  const isLost = selected && !condos.includes(selected) && !Object.hasOwn(Meteor.rawCollection('condos'), selected);
  return isLost ? condos[0] : undefined;
};

const isFound = (condoId: CondoId) => condoId !== undefined;

/** The login, a user in a region, for which the last building was selected. */
let selectedFor: string | undefined;
let selection: Subscription | undefined;

/**
 * Selects the building where the user was last, and another if that one is lost. A user who only comes back keeps the
 * selection, "all buildings" included.
 */
export const followSelectedCondo = () => {
  const login = `${Meteor.userId} ${regions.selected?.id}`;
  if (login === selectedFor) return;
  selectedFor = login;
  selection?.unsubscribe();
  selection = concat(
    Meteor.watchUser().pipe(map(findLastCondo), filter(isFound), take(1)),
    merge(Meteor.watchUser(), Meteor.watchRawCollection('condos')).pipe(map(findNextCondo), filter(isFound)),
  ).subscribe((condoId) => changeToCondo(condoId, true));
};

export const forgetSelectedCondo = () => {
  selectedFor = undefined;
  selection?.unsubscribe();
};
