import { badges } from '../../building/badges.mts';
import { companies } from '../../building/companies.mts';
import { condos, moduleSets, moduleSettings, palettes } from '../../building/condos.mts';
import { residents, users } from '../../building/people.mts';
import { rightsIn, roles } from '../../building/roles.mts';
import { checkCondo } from '../checkRight.mts';
import { type Feature, method, publication } from '../feature.mts';
import { list, optional, text } from '../shapes.mts';

const flags = (names: string[]) => Object.fromEntries(names.map((name) => [name, true]));

const feature: Feature = {
  publications: {
    default: publication([], ({ building, user }) => {
      const isMine = ({ _id }: { _id: string }) => user.condos.includes(_id);
      const rights = user.condos.map((condoId) => ({ condoId, held: rightsIn(building, user._id, condoId) }));
      return {
        condos: building.list(condos).filter(isMine),
        condoPalette: building.list(palettes).filter(isMine),
        moduleSettings: building.list(moduleSettings).filter(isMine),
        availableModules: building
          .list(moduleSets)
          .filter(isMine)
          .map(({ _id, modules }) => ({ _id, ...flags(modules) })),
        sessionRoles: rights.map(({ condoId, held }) => ({
          _id: condoId,
          ...flags(held.map((right) => `${condoId}.${right}`)),
        })),
        permissions: rights.map(({ condoId, held }) => ({ _id: condoId, ...flags(held) })),
        [user.role === 'occupant' ? 'residentBadges' : 'gestionnaireBadges']: building
          .list(badges)
          .filter(({ userId }) => userId === user._id)
          .map(({ condoId, counters }) => ({ _id: condoId, ...counters })),
        residents: building.list(residents).filter(({ userId }) => userId === user._id),
      };
    }),
  },
  methods: {
    updateLastKnownCondo: method([optional(text)], (caller, condoId) => {
      if (condoId) checkCondo(caller, condoId);
      caller.building.update(users, caller.user._id, { lastCondoId: condoId ?? null });
    }),
    'companies.getStatsInfo': method([text, list(text)], ({ building }, userId, condoIds) => {
      const { companyByCondo = {} } = building.get(users, userId) ?? {};
      return Object.fromEntries(
        condoIds.flatMap((condoId) => {
          const company = building.get(companies, companyByCondo[condoId]);
          return company ? [[condoId, { _id: company._id, name: company.name, externalId: null }]] : [];
        }),
      );
    }),
    // The tables of a feature's own labels come with the feature.
    'get-server-strings': method([], ({ building }) => ({
      defaultRights: Object.fromEntries(building.list(roles).map(({ _id, name }) => [_id, { 'value-en': name }])),
    })),
  },
};
export default feature;
