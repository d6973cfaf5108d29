import { plainNameOf, toPlain, type User, users } from '../../building/people.mts';
import { describePerson } from '../describePerson.mts';
import type { Feature } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';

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
