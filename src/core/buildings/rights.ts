import { defer, distinctUntilChanged, map, merge, type Observable } from 'rxjs';
import { Meteor } from '~/server/meteor';
import type { Right } from './rightNames';
import { type CondoId, getSelectedCondoId } from './selection';

const isGranted = (right: Right, condoId: CondoId): boolean => {
  if (condoId === null) return Object.keys(Meteor.rawCollection('condos')).some((id) => isGranted(right, id));
  // The member's name itself holds the building's id and dots.
  return Boolean(condoId && Meteor.rawCollection('sessionRoles')[condoId]?.[`${condoId}.${right}`]);
};

/** The device knows the rights of the logged user only; without a single building, any building counts. */
export const checkUserHasRight = (
  right: Right,
  userId: string | undefined = Meteor.userId,
  condoId: CondoId = getSelectedCondoId(),
) => userId === Meteor.userId && isGranted(right, condoId);

const rightStreams = new Map<string, Observable<boolean>>();

export const watchUserHasRight = (right: Right, condoId: CondoId) => {
  const key = `${condoId}.${right}`;
  const known = rightStreams.get(key);
  if (known) return known;
  const stream = defer(() =>
    merge(Meteor.watchRawCollection('sessionRoles'), Meteor.watchRawCollection('condos')),
  ).pipe(
    map(() => isGranted(right, condoId)),
    distinctUntilChanged(),
  );
  rightStreams.set(key, stream);
  return stream;
};

/** Whether the building has the module; without a building, whether any has. */
export const isModuleAvailable = (moduleKey: string, condoId?: string | null) => {
  const modules = Meteor.rawCollection('availableModules');
  if (condoId) return Boolean(modules[condoId]?.[moduleKey]);
  return Object.values(modules).some((condo) => Boolean(condo[moduleKey]));
};
