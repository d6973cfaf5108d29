import type { RoleInfoFragment } from '~/graphql';
import { beginAccount, describeAccount, findAccountFaults, type NewAccount } from './newAccount';

export interface NewManager extends NewAccount {
  /** Their job, as the occupants read it. */
  status: string;
}

/** One of the manager's buildings, and their role in it. */
export interface ManagerPlace {
  id: string;
  role: string;
}

export const beginManager = (info?: { countryIso?: string } | null): NewManager => ({
  ...beginAccount(info),
  status: '',
});

export const findManagerFaults = (manager: NewManager) => ({
  ...findAccountFaults(manager),
  ...(!manager.status && { status: 'FILL_FIELDS' }),
});

/** Managers' roles go by their French names, whatever the language. */
export const getManagerRoles = (roles: readonly RoleInfoFragment[], condoId: string) =>
  roles
    .filter(({ condoIds }) => condoIds?.includes(condoId))
    .map(({ _id, name }) => ({ _id, label: name?.fr || name?.en || '' }));

/** The manager as the server takes them; `entity` is the company that manages the buildings. */
export const getManagerRecord = (manager: NewManager, places: readonly ManagerPlace[], entity?: string) => ({
  ...describeAccount(manager),
  deferredRegistrationDate: manager.isDeferred ? manager.startsAt : 0,
  statusToOccupant: manager.status,
  condos: places.map(({ id }) => id),
  roles: places.map(({ role }) => role),
  entity,
});
