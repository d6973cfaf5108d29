/*
 * Sends a signed-in user's client what it needs to know about their condos, and answers a handful
 * of small calls beside that. The default publication reads the building's tables, keeps the rows
 * tied to a condo in `user.condos` where a table is per condo, and reshapes some rows into objects
 * of `true` flags. Rights are worked out once for each condo and feed two of the published
 * collections. Among the methods, one stores the condo last looked at and one records a view,
 * while the others return lookups.
 */
import { badgesOf } from '../../building/badges.mts';
import { companies } from '../../building/companies.mts';
import { condos, moduleSets, moduleSettings, palettes, zoneOf } from '../../building/condos.mts';
import { offsetIn } from '../../building/days.mts';
import { historyActions } from '../../building/history.mts';
import {
  incidentAreas,
  incidentDetails,
  incidentPriorities,
  privateArea,
} from '../../building/incidents/incidentOffers.mts';
import { asLabels } from '../../building/labels.mts';
import { marketServiceTypes } from '../../building/market/marketServices.mts';
import { companyCreditWorth } from '../../building/money/credits.mts';
import { users } from '../../building/people.mts';
import { requestDetails, requestTypes } from '../../building/requests/requestTypes.mts';
import { describeResident } from '../../building/residents.mts';
import { checkCondo } from '../../building/rights.mts';
import { rightsIn, roles } from '../../building/roles.mts';
import { addView } from '../../building/views.mts';
import { type Feature, method, publication } from '../feature.mts';
import { list, optional, text } from '../shapes.mts';

/**
 * Builds a set-like object: `['a', 'b']` becomes `{ a: true, b: true }`. A name that is not in the
 * list is absent rather than `false`, and a repeated name collapses into one key.
 */
const flags = (names: string[]) => Object.fromEntries(names.map((name) => [name, true]));

/**
 * Keys rows by their `_id`, so if two rows shared an id the later one would win.
 */
const byId = <R extends { _id: string }>(rows: R[]) => Object.fromEntries(rows.map((row) => [row._id, row]));

const feature: Feature = {
  publications: {
    default: publication([], ({ building, user }) => {
      // Two filters are needed because some tables use the condo's id as the row's own `_id`,
      // while others give rows their own id and name the condo in `condoId`.
      const isMine = ({ _id }: { _id: string }) => user.condos.includes(_id);
      const isHere = ({ condoId }: { condoId: string }) => user.condos.includes(condoId);
      // Computed once, since `sessionRoles` and `permissions` below hold the same rights under
      // different keys. For a condo `c1` and the right `ads.write`, the first has the key
      // `c1.ads.write` and the second plain `ads.write`.
      const rights = user.condos.map((condoId) => ({ condoId, held: rightsIn(building, user._id, condoId) }));
      // The keys are the collection names the client receives. Priorities and declaration details
      // go out unfiltered, the other tables by condo. The badges go under `residentBadges` for an
      // occupant and under `gestionnaireBadges` for any other role, and a manager gets an empty
      // `residents` list.
      return {
        condos: building.list(condos).filter(isMine),
        condoPalette: building.list(palettes).filter(isMine),
        moduleSettings: building.list(moduleSettings).filter(isMine),
        incidentType: building.list(requestTypes).filter(isHere),
        incidentDetails: building.list(incidentDetails).filter(isHere),
        incidentPriority: building.list(incidentPriorities),
        incidentArea: building.list(incidentAreas).filter(isHere),
        declarationDetails: building.list(requestDetails),
        marketServiceTypes: building.list(marketServiceTypes).filter(isHere),
        condosModulesOptions: building
          .list(moduleSettings)
          .filter(isMine)
          .map(({ _id, profile }) => ({ _id, condoId: _id, profile })),
        enterpriseCreditSettings: building
          .list(companyCreditWorth)
          .filter(isMine)
          .map(({ _id, creditValue, euroValue }) => ({ _id, condoId: _id, creditValue: `${creditValue}`, euroValue })),
        availableModules: building
          .list(moduleSets)
          .filter(isMine)
          .map(({ _id, modules }) => ({ _id, ...flags(modules) })),
        sessionRoles: rights.map(({ condoId, held }) => ({
          _id: condoId,
          ...flags(held.map((right) => `${condoId}.${right}`)),
        })),
        permissions: rights.map(({ condoId, held }) => ({ _id: condoId, ...flags(held) })),
        [user.role === 'occupant' ? 'residentBadges' : 'gestionnaireBadges']: badgesOf({ building, user }),
        residents: user.role === 'manager' ? [] : [describeResident(building, user)],
      };
    }),
  },
  methods: {
    updateLastKnownCondo: method([optional(text)], (caller, condoId) => {
      // Null or undefined needs no check and is stored as null, which clears the last known condo.
      if (condoId) checkCondo(caller, condoId);
      caller.building.update(users, caller.user._id, { lastCondoId: condoId ?? null });
    }),
    'get-condo-time': method([text], (caller, condoId) => {
      // The check comes before the zone is looked up, so a refused condo reveals no offset.
      checkCondo(caller, condoId);
      return { offset: offsetIn(zoneOf(caller.building, condoId)) };
    }),
    /** The second argument is how it was seen: "manual" or "map". */
    setDocumentHasView: method([text, text], ({ building, user }, documentId) => {
      // Only the document's id is taken from the arguments, so a view counts the same however it
      // was made.
      addView(building, documentId, user._id);
    }),
    'companies.getStatsInfo': method([text, list(text)], ({ building }, userId, condoIds) => {
      // An unknown user, or one without companies, falls back to an empty map instead of failing
      // on the destructuring.
      const { companyByCondo = {} } = building.get(users, userId) ?? {};
      return Object.fromEntries(
        condoIds.flatMap((condoId) => {
          // A condo for which no company is found returns an empty array, which `flatMap` drops.
          // Asking for two condos of which one has a company therefore gives an object with one
          // key.
          const company = building.get(companies, companyByCondo[condoId]);
          return company ? [[condoId, { _id: company._id, name: company.name, externalId: null }]] : [];
        }),
      );
    }),
    // The tables of a feature's own labels come with the feature.
    'get-server-strings': method([], ({ building }) => ({
      incidentTypes: byId(building.list(requestTypes)),
      incidentDetails: byId(building.list(incidentDetails)),
      incidentPriority: byId(building.list(incidentPriorities)),
      incidentArea: byId([...building.list(incidentAreas), privateArea(building)]),
      declarationDetails: byId(building.list(requestDetails)),
      defaultRights: Object.fromEntries(building.list(roles).map(({ _id, name }) => [_id, asLabels(name)])),
      enterpriseHistoryAction: Object.fromEntries(
        Object.entries(historyActions).map(([action, words]) => [action, asLabels(words)]),
      ),
    })),
  },
};
export default feature;
