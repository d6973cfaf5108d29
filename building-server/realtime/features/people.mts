/*
 * Publishes the people of the requested buildings, filtered by the client's criteria and sorted by
 * name. The type in the criteria picks the rules: the directory and the messenger's lists ask for
 * a person's wish and right, other types don't. Filtering and sorting come before listOf, whose
 * callback describes only the people it is handed.
 */
import { plainNameOf, toPlain, type User, users } from '../../building/people.mts';
import { preferencesOf } from '../../building/residents.mts';
import { isHeldIn, rightsIn } from '../../building/roles.mts';
import { describeNeighbour } from '../describeNeighbour.mts';
import { describePerson } from '../describePerson.mts';
import type { Caller, Feature } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';

/** The type that the directory's lists name, as they have it. */
const directory = 'building-directory[hack]';

/** For the directory: occupants who want to be found there. */
const isListed = ({ building }: Caller, condoIds: string[]) => {
  // The wish and the right must meet in the same building. Someone who wants to be found in one
  // building but holds the right only in another isn't listed.
  const canBeFound = (userId: string) => (condoId: string) =>
    preferencesOf(building, userId, condoId).trombi && isHeldIn(building, userId, condoId, 'trombi.visibleInTrombi');
  return ({ _id, role }: User) => role === 'occupant' && condoIds.some(canBeFound(_id));
};

/**
 * For the messenger's lists: who may write there and wants to be found. Occupants find occupants only,
 * since one entry stands for all managers; a manager's own messages go to managers too.
 */
const isRecipient = (caller: Caller, type: unknown, condoIds: string[]) => {
  const { building, user: reader } = caller;
  if (type === directory) return isListed(caller, condoIds);
  // Other types add no limit of their own. The remaining filters of the list still apply to them.
  if (type !== 'messenger' && type !== 'messenger-manager') return () => true;
  // As in the directory, preference and right have to hold in one and the same building. Any right
  // that begins with messenger.write will do.
  const mayWrite = (userId: string) =>
    condoIds.some(
      (condoId) =>
        preferencesOf(building, userId, condoId).messagerie &&
        rightsIn(building, userId, condoId).some((right) => right.startsWith('messenger.write')),
    );
  return ({ _id, role }: User) => (reader.role === 'manager' || role === 'occupant') && mayWrite(_id);
};

const feature: Feature = {
  publications: pagedPublications({
    'condo-users': {
      list(caller, value, { type, companyId, excludedUsers, name }) {
        const condoIds = condosOf(caller, value);
        // Gives one entry for each requested building, in their order, with undefined where the
        // user has no company.
        const companiesOf = ({ companyByCondo }: User) => condoIds.map((condoId) => companyByCondo?.[condoId]);
        const search = typeof name === 'string' ? toPlain(name) : '';
        const excluded = Array.isArray(excludedUsers) ? excludedUsers : [];
        // The referer type takes the reader's own companies in these buildings, other types the
        // one company asked for. If that leaves no company at all, either an empty list or a
        // single undefined, the every() below holds and people aren't filtered by company.
        const companies =
          type === 'condo-company-users-guest-referer' ? companiesOf(caller.user).filter(Boolean) : [companyId];
        // Companies are compared across buildings: a reader with company A in one building matches
        // someone with company A in another.
        const isColleague = (user: User) => companiesOf(user).some((company) => companies.includes(company));
        const found = caller.building
          .list(users)
          .filter((user) => !user.pending && user.condos.some((condoId) => condoIds.includes(condoId)))
          .filter((user) => !excluded.includes(user._id) && plainNameOf(user).includes(search))
          .filter(isRecipient(caller, type, condoIds))
          .filter((user) => companies.every((company) => !company) || isColleague(user))
          .sort((a, b) => plainNameOf(a).localeCompare(plainNameOf(b)));
        // Both keys carry the same people. Only for the directory are they described a second
        // time, as neighbours, under bd-users.
        return listOf(found, (shown) => {
          const people = shown.map((person) => describePerson(caller, person));
          const isDirectory = type === directory;
          return {
            users: people,
            'bd-users': isDirectory ? shown.map((person) => describeNeighbour(caller, person)) : people,
          };
        });
      },
    },
  }),
};
export default feature;
