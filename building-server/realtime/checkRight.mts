/*
 * Stops a call by throwing a 403 ServerError when the caller lacks a right in a building or does
 * not belong to it.
 */
import { hasRight } from '../graphql/caller.mts';
import type { Caller } from './feature.mts';
import { ServerError } from './serverError.mts';

export const checkRight = (caller: Caller, condoId: string, right: string) => {
  if (!hasRight(caller, condoId, right)) throw new ServerError(403, 'Not allowed');
};

export const checkCondo = ({ user }: Caller, condoId: string) => {
  if (!user.condos.includes(condoId)) throw new ServerError(403, 'Not your building');
};
