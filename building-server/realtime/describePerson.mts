import { type User, users } from '../building/people.mts';
import type { Caller } from './feature.mts';

/** What everybody may know of somebody. */
export const describePerson = ({ _id, role, condos, profile: { firstname, lastname }, avatar }: User) => ({
  _id,
  role,
  condos,
  profile: { firstname, lastname },
  avatar,
});

export const describePeople = ({ building }: Caller, ids: string[]) =>
  ids.flatMap((id) => building.get(users, id) ?? []).map(describePerson);
