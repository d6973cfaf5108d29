import { type User, users } from '../../building/people.mts';
import { describePerson } from '../describePerson.mts';
import type { Feature } from '../feature.mts';
import { condosOf, pagedPublications } from '../pagedLists.mts';

/** How names are compared: without case and accents. */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

const nameOf = ({ profile }: User) => plain(`${profile.firstname} ${profile.lastname}`);

const feature: Feature = {
  publications: pagedPublications({
    'condo-users': {
      list(caller, value, { type, companyId, excludedUsers, name }) {
        const condoIds = condosOf(caller, value);
        const companiesOf = ({ companyByCondo }: User) => condoIds.map((condoId) => companyByCondo?.[condoId]);
        const search = typeof name === 'string' ? plain(name) : '';
        const excluded = Array.isArray(excludedUsers) ? excludedUsers : [];
        const companies =
          type === 'condo-company-users-guest-referer' ? companiesOf(caller.user).filter(Boolean) : [companyId];
        const isColleague = (user: User) => companiesOf(user).some((company) => companies.includes(company));
        const found = caller.building
          .list(users)
          .filter((user) => !user.pending && user.condos.some((condoId) => condoIds.includes(condoId)))
          .filter((user) => !excluded.includes(user._id) && nameOf(user).includes(search))
          .filter((user) => companies.every((company) => !company) || isColleague(user))
          .sort((a, b) => nameOf(a).localeCompare(nameOf(b)));
        return {
          entries: found.map(({ _id }) => ({ itemId: _id })),
          documents(isShown) {
            const shown = found.filter(({ _id }) => isShown(_id)).map(describePerson);
            return { users: shown, 'bd-users': shown };
          },
        };
      },
    },
  }),
};
export default feature;
