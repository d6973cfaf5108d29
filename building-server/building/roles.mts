/*
 * Works out what a user may do in a building. `userRoles` gives each user a role id for each
 * building, `findRole` follows it to the role, and `offeredIn` drops the rights whose module the
 * building does not have. So a right is held only when three things agree: the user belongs to the
 * building, the role lists the right, and the building offers its module.
 */
import type { Right } from '../../src/core/buildings/rightNames.ts';
import { type Building, type Row, table } from './building.mts';
import { moduleSets } from './condos.mts';
import { idOf } from './ids.mts';
import { allModules, moduleOf, rightsOf } from './modules.mts';
import { users } from './people.mts';

export interface Role extends Row {
  name: Record<'en' | 'fr' | 'it' | 'es' | 'de' | 'pt', string>;
  /**
   * Decides which rights of a module `rightsOf` gives, and in which of the two lists of `rolesIn`
   * the role appears.
   */
  type: 'occupant' | 'manager';
  /**
   * All that the role could bring, whatever the building. The cut to the building's modules is
   * made on each reading, so a change of modules takes effect without touching the roles.
   */
  rights: Right[];
  /** The buildings in which it can be given, if not in all. */
  condoIds?: string[];
}

/**
 * Goes through all modules, also those that a given building lacks; `offeredIn` sorts these out
 * later.
 */
const allRights = (type: Role['type']) => allModules.flatMap((module) => rightsOf(type, module));

/**
 * Only taken away from what an occupant has, to make the contractor's rights.
 */
const noCredits: Right[] = ['trombi.canUseCredit', 'companies.canUseCredit', 'trombi.buyServicesCredits'];

/**
 * The ids are built from fixed names, and `userRoles` and `exceptions` build the same ones again.
 * Changing the text here alone would leave users with the id of a role that is not in the table.
 */
export const roles = table<Role>(() => [
  {
    _id: idOf('role occupant'),
    name: { en: 'Occupant', fr: 'Occupant', it: 'Occupante', es: 'Ocupante', de: 'Nutzer', pt: 'Ocupante' },
    type: 'occupant',
    rights: allRights('occupant'),
  },
  {
    _id: idOf('role manager'),
    name: {
      en: 'Building manager',
      fr: 'Gestionnaire',
      it: 'Gestore',
      es: 'Gestor',
      de: 'Gebäudeverwalter',
      pt: 'Gestor',
    },
    type: 'manager',
    rights: allRights('manager'),
  },
  {
    _id: idOf('role reception'),
    name: { en: 'Reception', fr: 'Accueil', it: 'Reception', es: 'Recepción', de: 'Empfang', pt: 'Recepção' },
    type: 'manager',
    rights: ['guest', 'messenger', 'messengerGestionnaire', 'visitorManagement'].flatMap((module) =>
      rightsOf('manager', module),
    ),
  },
  {
    _id: idOf('role coordinator'),
    name: {
      en: 'Office coordinator',
      fr: 'Coordinateur de bureau',
      it: 'Coordinatore d’ufficio',
      es: 'Coordinador de oficina',
      de: 'Bürokoordinator',
      pt: 'Coordenador de escritório',
    },
    type: 'occupant',
    condoIds: ['Brightlane House', 'Showcase House'].map(idOf),
    rights: [...allRights('occupant'), 'actuality.write', 'reservation.reserveOther', 'trombi.editCompany'],
  },
  {
    _id: idOf('role contractor'),
    name: {
      en: 'Contractor',
      fr: 'Prestataire',
      it: 'Fornitore',
      es: 'Contratista',
      de: 'Dienstleister',
      pt: 'Prestador de serviços',
    },
    type: 'occupant',
    rights: allRights('occupant').filter((right) => !noCredits.includes(right)),
  },
  {
    _id: idOf('role assistant'),
    name: { en: 'Assistant', fr: 'Assistant', it: 'Assistente', es: 'Asistente', de: 'Assistent', pt: 'Assistente' },
    type: 'manager',
    rights: [
      'incident.see',
      'requestCenter.see',
      'reservation.see',
      'reservation.seeAll',
      'messenger.seeAllMsgEnterprise',
    ],
  },
]);

/** Who has another role than the usual one, and where. */
const exceptions = [
  { name: 'coordinator', building: 'Brightlane House', roleId: idOf('role coordinator') },
  { name: 'coordinator', building: 'Quai Lumière', roleId: idOf('role contractor') },
  { name: 'assistant', building: 'Canal Yard', roleId: idOf('role assistant') },
  { name: 'everything', building: 'Showcase House', roleId: idOf('role coordinator') },
].map(({ name, building, roleId }) => ({ userId: idOf(`${name}@brightlane.test`), condoId: idOf(building), roleId }));

/** The role of each user by building, also where it waits until they have come in; `_id` is the user's. */
export const userRoles = table<Row & { roles: Record<string, string> }>((building) =>
  building.list(users).map(({ _id, role = 'occupant', condos, pendings, companyPendings = [] }) => {
    // User and building must both match, so an exception in one building leaves the others alone:
    // the user `coordinator` is a coordinator in Brightlane House, a contractor in Quai Lumière
    // and has the usual role elsewhere.
    const findException = (id: string) => exceptions.find(({ userId, condoId }) => userId === _id && condoId === id);
    // The exception wins over the user's own `role`, which is `occupant` when none is set.
    const roleIn = (id: string) => findException(id)?.roleId ?? idOf(`role ${role}`);
    return {
      _id,
      roles: Object.fromEntries([...condos, ...pendings, ...companyPendings].map((id) => [id, roleIn(id)])),
    };
  }),
);

/** The roles that can be given in a building. */
export const rolesIn = (building: Building, condoId: string, type: Role['type']) =>
  building.list(roles).filter((role) => role.type === type && (role.condoIds?.includes(condoId) ?? true));

/** Tells of a right whether it is for something that the building offers. */
const offeredIn = (building: Building, condoId: string) => {
  // A building without a module set offers nothing, so nobody holds a right there. The modules are
  // read once, and the returned function can then test a whole list of rights, as `rightsOfRole`
  // does.
  const modules = building.get(moduleSets, condoId)?.modules ?? [];
  return (right: Right) => modules.includes(moduleOf(right));
};

/**
 * Membership has to be tested first, because `userRoles` also names roles for pending buildings;
 * without it, somebody still waiting would already have the rights. An unknown user or one outside
 * the building gets `undefined`, which `rightsOfRole` turns into an empty list and `isHeldIn` into
 * false.
 */
const findRole = (building: Building, userId: string, condoId: string) =>
  building.get(users, userId)?.condos.includes(condoId)
    ? building.get(roles, building.get(userRoles, userId)?.roles[condoId])
    : undefined;

/** What a role brings in a building. */
export const rightsOfRole = (building: Building, role: Role | undefined, condoId: string): string[] =>
  role?.rights.filter(offeredIn(building, condoId)) ?? [];

/** What a user may do in a building. */
export const rightsIn = (building: Building, userId: string, condoId: string) =>
  rightsOfRole(building, findRole(building, userId, condoId), condoId);

/** For one right, as is asked all the time. */
export const isHeldIn = (building: Building, userId: string, condoId: string, right: Right) =>
  Boolean(findRole(building, userId, condoId)?.rights.includes(right)) && offeredIn(building, condoId)(right);
