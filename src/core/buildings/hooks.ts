import { useMemo } from 'react';
import { switchMap } from 'rxjs';
import { Meteor } from '~/server/meteor';
import { useStream } from '~/server/meteor/hooks';
import { Condo } from './Condo';
import type { Right } from './rightNames';

/** The building of that id, the selected one without an id, all buildings with null. */
export const useCondo = (id?: string | null) => useStream(Condo.watch(id), () => Condo.get(id));

/** Whether the user holds the right in the selected building. */
export const usePermission = (right: Right) => {
  const stream = useMemo(() => Condo.watch().pipe(switchMap((condo) => condo.watchPermission(right))), [right]);
  return useStream(stream, () => Condo.get().userHasRight(right));
};

/** The logged user; an empty record when nobody is signed in. */
export const useUser = () => useStream(Meteor.watchUser(), () => Meteor.user);
