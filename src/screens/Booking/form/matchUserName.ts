import { matchesSearch } from '~/components/matchesSearch';
import type { UserDocument } from '~/server/meteor/documents';

/** Whether somebody may be meant: "ann", "smith a" and "ann sm" all find Ann Smith. */
export const matchUserName = (typed: string, user?: Pick<UserDocument, 'profile'> | null) => {
  if (!typed || !user?.profile) return false;
  const { firstname = '', lastname = '' } = user.profile;
  const [first = '', second] = typed.split(' ');
  const areNames = (one: string, other: string) =>
    second !== undefined && matchesSearch(one, first) && matchesSearch(other, second);
  return (
    areNames(firstname, lastname) ||
    areNames(lastname, firstname) ||
    [`${firstname} ${lastname}`, `${lastname} ${firstname}`].some((name) => matchesSearch(name, typed))
  );
};
