import type { Right } from '../../src/core/buildings/rightNames.ts';
import type { Building } from './building.mts';
import type { User } from './people.mts';
import { Refusal } from './refusal.mts';
import { rightsIn } from './roles.mts';

/** Somebody who asks one of the servers for something. */
export interface Asker {
  building: Building;
  user: User;
}

export const hasRight = ({ building, user }: Asker, condoId: string | null | undefined, right: Right) =>
  rightsIn(building, user._id, condoId ?? '').includes(right);

export const checkRight = (asker: Asker, condoId: string | null | undefined, right: Right) => {
  if (!hasRight(asker, condoId, right)) throw new Refusal('FORBIDDEN', 'Not allowed', { right });
};

export const checkCondo = ({ user }: Asker, condoId: string) => {
  if (!user.condos.includes(condoId)) throw new Refusal('FORBIDDEN', 'Not your building');
};
