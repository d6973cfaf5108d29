/*
 * Lets a newcomer join further buildings of the companies they already belong to. findOpenCondos
 * decides which buildings are open, both for the list shown and for the check on what is sent
 * back, so the two can't disagree. Joining writes twice: a role for each building, then the
 * buildings and companies of the user.
 */
import type { SignupDomainsInput } from '../../../src/graphql/generated/schema.ts';
import { companies } from '../../building/companies.mts';
import { condos } from '../../building/condos.mts';
import { idOf } from '../../building/ids.mts';
import { users } from '../../building/people.mts';
import { userRoles } from '../../building/roles.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

/** Newcomers may join the other buildings of their company. */
const findOpenCondos = ({ building, user }: Caller) => {
  // One company may appear twice if the user has it in two buildings; that does no harm, as it is
  // only searched. Ids without a company drop out.
  const employers = Object.values(user.companyByCondo ?? {}).flatMap((id) => building.get(companies, id) ?? []);
  return building
    .list(condos)
    .filter(({ _id }) => user.onboarding?.active && !user.condos.includes(_id))
    .filter(({ _id }) => employers.some(({ condoIds }) => condoIds.includes(_id)));
};

const feature: Feature = {
  getBuildingsForSignupDomains: answer((_: unknown, caller) =>
    findOpenCondos(caller).map(({ _id, name }) => ({
      _id,
      name,
      companies: caller.building.list(companies).filter(({ condoIds }) => condoIds.includes(_id)),
    })),
  ),
  setBuildingsFromSignupDomains: answer(({ buildingsDatas }: { buildingsDatas: SignupDomainsInput[] }, caller) => {
    const { building, user } = caller;
    const open = findOpenCondos(caller).map(({ _id }) => _id);
    const joined = buildingsDatas.map(({ condoId }) => condoId);
    // One building that isn't open refuses the whole request, before anything is written.
    if (!joined.every((condoId) => open.includes(condoId))) throw refusal('FORBIDDEN', 'Not open to you');
    // The user gets the role that matches their general one, the same in each building joined.
    const role = idOf(`role ${user.role}`);
    building.update(userRoles, user._id, {
      roles: {
        ...building.get(userRoles, user._id)?.roles,
        ...Object.fromEntries(joined.map((condoId) => [condoId, role])),
      },
    });
    building.update(users, user._id, {
      condos: [...user.condos, ...joined],
      companyByCondo: {
        ...user.companyByCondo,
        ...Object.fromEntries(buildingsDatas.map(({ condoId, companyId }) => [condoId, companyId])),
      },
    });
    return joined[0];
  }),
};
export default feature;
