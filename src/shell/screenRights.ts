import { useSyncExternalStore } from 'react';
import { merge } from 'rxjs';
import { Condo, type Right } from '~/core/buildings';
import { Meteor } from '~/server/meteor';

/** One of the rights is enough; a screen without rights is everybody's. */
export const checkCanSeeScreen = (permissions: Right[] | null | undefined, condo: Condo | undefined) =>
  !permissions?.length || permissions.some((right) => condo?.userHasRight(right) ?? false);

const subscribe = (notify: () => void) => {
  const subscription = merge(Condo.watch(), Meteor.watchRawCollection('sessionRoles')).subscribe(notify);
  return () => subscription.unsubscribe();
};

/** Whether the selected building lets the user see a screen of these rights, followed as either changes. */
export const useCanSeeScreen = (permissions: Right[] | null | undefined) =>
  useSyncExternalStore(subscribe, () => checkCanSeeScreen(permissions, Condo.get()));
