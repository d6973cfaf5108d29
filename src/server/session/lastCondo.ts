import { concat, filter, map, take } from 'rxjs';
import { type CondoId, changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import type { MeteorUser } from '~/server/meteor/types';

const findLastCondo = ({ condos, lastCondoId }: MeteorUser) => {
  const last = lastCondoId ?? getSelectedCondoId();
  return last && condos?.includes(last) ? last : last && condos?.[0];
};

/** The building to go to when the selected one has been taken away from the user. */
const findNextCondo = (condos: object) => {
  const selected = getSelectedCondoId();
  return selected && !Object.hasOwn(condos, selected) ? Object.keys(condos)[0] : undefined;
};

const isFound = (condoId: CondoId) => condoId !== undefined;

/** Selects the building where the user was last, as soon as the user's own are known, and another if that one is lost. */
export const selectLastCondo = () =>
  concat(
    Meteor.watchUser().pipe(map(findLastCondo), filter(isFound), take(1)),
    Meteor.watchRawCollection('condos').pipe(map(findNextCondo), filter(isFound)),
  ).subscribe((condoId) => changeToCondo(condoId, true));
