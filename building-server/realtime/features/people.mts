import { plainNameOf, toPlain, type User, users } from '../../building/people.mts';
import { preferencesOf } from '../../building/residents.mts';
import { rightsIn } from '../../building/roles.mts';
import { describePerson } from '../describePerson.mts';
import type { Caller, Feature } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';

/**
 * For the messenger's lists: who may write there and wants to be found. Occupants find occupants only, since one entry stands for all managers;
 * a manager's own messages go to managers too.
 */
const isRecipient = ({ building, user: reader }: Caller, type: unknown, condoIds: string[]) => {
  if (type !== 'messenger' && type !== 'messenger-manager') return () => true;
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
        const companiesOf = ({ companyByCondo }: User) => condoIds.map((condoId) => companyByCondo?.[condoId]);
        const search = typeof name === 'string' ? toPlain(name) : '';
        const excluded = Array.isArray(excludedUsers) ? excludedUsers : [];
        const companies =
          type === 'condo-company-users-guest-referer' ? companiesOf(caller.user).filter(Boolean) : [companyId];
        const isColleague = (user: User) => companiesOf(user).some((company) => companies.includes(company));
        const found = caller.building
          .list(users)
          .filter((user) => !user.pending && user.condos.some((condoId) => condoIds.includes(condoId)))
          .filter((user) => !excluded.includes(user._id) && plainNameOf(user).includes(search))
          .filter(isRecipient(caller, type, condoIds))
          .filter((user) => companies.every((company) => !company) || isColleague(user))
          .sort((a, b) => plainNameOf(a).localeCompare(plainNameOf(b)));
        return listOf(found, (shown) => {
          const people = shown.map((person) => describePerson(caller, person));
          return { users: people, 'bd-users': people };
        });
      },
    },
  }),
};
export default feature;
