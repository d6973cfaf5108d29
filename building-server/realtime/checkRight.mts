import { rightsIn } from '../building/roles.mts';
import type { Caller } from './feature.mts';
import { ServerError } from './serverError.mts';

export const checkRight = ({ building, user }: Caller, condoId: string, right: string) => {
  if (!rightsIn(building, user._id, condoId).includes(right)) throw new ServerError(403, 'Not allowed');
};
