import type { User } from '../building/people.mts';

/** What everybody may know of somebody. */
export const describePerson = ({ _id, role, condos, profile: { firstname, lastname }, avatar }: User) => ({
  _id,
  role,
  condos,
  profile: { firstname, lastname },
  avatar,
});
