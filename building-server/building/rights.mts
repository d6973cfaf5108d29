/*
 * Answers whether an asker may do something in a building, or throws a `Refusal` for callers that
 * only need to stop. Rights depend on the role held there, while `checkCondo` looks at membership
 * alone.
 */
import type { Right } from '../../src/core/buildings/rightNames.ts';
import type { Building } from './building.mts';
import { peopleIn, type User } from './people.mts';
import { Refusal } from './refusal.mts';
import { isHeldIn } from './roles.mts';

/** Somebody who asks one of the servers for something. */
export interface Asker {
  building: Building;
  user: User;
}

/**
 * Without a building the right is looked up for an empty id, which counts only if the user's
 * `condos` contain it.
 */
export const hasRight = ({ building, user }: Asker, condoId: string | null | undefined, right: Right) =>
  isHeldIn(building, user._id, condoId ?? '', right);

/** The people of a building who hold a right there. */
export const peopleWith = (building: Building, condoId: string, right: Right) =>
  peopleIn(building, condoId).filter((user) => hasRight({ building, user }, condoId, right));

export const checkRight = (asker: Asker, condoId: string | null | undefined, right: Right) => {
  if (!hasRight(asker, condoId, right)) throw new Refusal('FORBIDDEN', 'Not allowed', { right });
};

/**
 * A building found only among the user's pending ones is refused.
 */
export const checkCondo = ({ user }: Asker, condoId: string) => {
  if (!user.condos.includes(condoId)) throw new Refusal('FORBIDDEN', 'Not your building');
};
