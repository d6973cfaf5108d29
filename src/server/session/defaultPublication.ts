import { filter, firstValueFrom, merge, race, timer } from 'rxjs';
import { getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import type { LazySubscription } from '~/server/meteor/types';
import { followSelectedCondo, forgetSelectedCondo } from './lastCondo';

/** The publication may be ready before its last documents are here. */
const longestWait = 1000;
const neededCollections = ['condos', 'sessionRoles', 'availableModules'] as const;

/** Whether the first screen can be drawn: the selected building is here, with its rights and its modules. */
const isCondoHere = () => {
  const condoId = getSelectedCondoId();
  return (
    condoId === null || neededCollections.every((name) => Object.hasOwn(Meteor.rawCollection(name), condoId ?? ''))
  );
};

const untilCondoIsHere = () => {
  const changes = neededCollections.map((name) => Meteor.watchRawCollection(name));
  return firstValueFrom(race(merge(...changes).pipe(filter(isCondoHere)), timer(longestWait)));
};

let followed: LazySubscription | undefined;

/** Follows the buildings, rights and settings of whoever is signed in, and waits until the first screen can be drawn. */
export const followDefaultPublication = async () => {
  const former = followed;
  followed = Meteor.subscribe('default');
  former?.release();
  const current = followed;
  await current.wait();
  followSelectedCondo();
  await untilCondoIsHere();
  return current;
};

/** Ends with the login: the next one begins with nothing of it. */
export const endDefaultPublication = () => {
  forgetSelectedCondo();
  followed?.stop();
  followed = undefined;
};
