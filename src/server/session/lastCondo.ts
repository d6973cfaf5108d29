import { filter, map, take } from 'rxjs';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import type { MeteorUser } from '~/server/meteor/types';

const findLastCondo = ({ condos, lastCondoId }: MeteorUser) => {
  const last = lastCondoId ?? getSelectedCondoId();
  return last && condos?.includes(last) ? last : last && condos?.[0];
};

/** Selects the building where the user was last, as soon as the user's own buildings are known. */
export const selectLastCondo = () =>
  Meteor.watchUser()
    .pipe(
      map(findLastCondo),
      filter((condoId) => condoId !== undefined),
      take(1),
    )
    .subscribe((condoId) => changeToCondo(condoId, true));
