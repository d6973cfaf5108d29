import { useLoadable } from '~/core/hooks';
import { type DirectoryFields, getActiveDirectoryFields } from '~/server/contactService';

const none: DirectoryFields = {};

/** What the lists of a building show of its people: nothing until the server has told it for this building. */
export const useDirectoryFields = (condoId: string | null) => {
  const load = async () => (condoId ? getActiveDirectoryFields(condoId, false) : none);
  const { data, isOutdated, hasFailed, retry } = useLoadable(load, [condoId]);
  return { modulesAvailable: (!isOutdated && data) || none, hasFailed, retry };
};
