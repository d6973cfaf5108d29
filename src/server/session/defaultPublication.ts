import { Meteor } from '~/server/meteor';
import type { LazySubscription } from '~/server/meteor/types';

let followed: LazySubscription | undefined;

/** Follows the buildings, rights and settings of whoever is signed in, and waits until they are here. */
export const followDefaultPublication = async () => {
  const former = followed;
  followed = Meteor.subscribe('default');
  former?.release();
  await followed.wait();
  return followed;
};
