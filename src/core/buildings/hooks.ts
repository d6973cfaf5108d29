import { useMemo } from 'react';
import { switchMap } from 'rxjs';
import { Meteor } from '~/server/meteor';
import { useStream } from '~/server/meteor/hooks';
import { Condo } from './Condo';
import type { Right } from './rightNames';

/** The building of that id, the selected one without an id, all buildings with null. */
export const useCondo = (id?: string | null) => useStream(Condo.watch(id), () => Condo.get(id));

interface Published {
  condoId?: string | null;
  /** All buildings in which it stands. */
  condoIds?: readonly string[] | null;
}

/** The building in which a post is read, by whose clock: the selected one, where it stands there too, else its own. */
export const useCondoOf = ({ condoId, condoIds }: Published) => {
  const { id } = useCondo();
  return useCondo(id && condoIds?.includes(id) ? id : condoId);
};

/** Whether the user holds the right in the building of that id, or in the selected one. */
export const usePermission = (right: Right, condoId?: string | null) => {
  const stream = useMemo(
    () => Condo.watch(condoId).pipe(switchMap((condo) => condo.watchPermission(right))),
    [right, condoId],
  );
  return useStream(stream, () => Condo.get(condoId).userHasRight(right));
};

/** The logged user; an empty record when nobody is signed in. */
export const useUser = () => useStream(Meteor.watchUser(), () => Meteor.user);
