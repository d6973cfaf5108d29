import { useLoadable } from '~/core/hooks';
import { type DirectoryFields, getActiveDirectoryFields } from '~/server/contactService';
import { Meteor } from '~/server/meteor';
import { buildingHasPermissions } from '~/server/rolesService';

interface PersonSettings {
  /** What the building's lists show of its people, and what their own pages do. */
  modulesAvailable: DirectoryFields;
  userProfileAvailable: DirectoryFields;
  /** The user's role may write to occupants. */
  writeToResident: boolean;
}

const none: PersonSettings = { modulesAvailable: {}, userProfileAvailable: {}, writeToResident: false };

const load = async (condoId: string): Promise<PersonSettings> => {
  const roleId = Meteor.user.roles?.[condoId] ?? '';
  const [modulesAvailable, userProfileAvailable, writeToResident] = await Promise.all([
    getActiveDirectoryFields(condoId, false),
    getActiveDirectoryFields(condoId, true),
    buildingHasPermissions(condoId, roleId, 'messenger.writeToResident'),
  ]);
  return { modulesAvailable, userProfileAvailable, writeToResident: Boolean(writeToResident) };
};

/** How a building has its people shown and written to: nothing until all of it is known. Without a building it is needless. */
export const usePersonSettings = (condoId: string | null) => {
  const { data, isOutdated, ...state } = useLoadable(async () => (condoId ? load(condoId) : none), [condoId]);
  return { ...state, settings: (!isOutdated && data) || none };
};
