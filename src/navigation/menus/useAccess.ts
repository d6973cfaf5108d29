import { useMemo } from 'react';
import { type CondoId, checkUserHasRight, isModuleAvailable, useCondo } from '~/core/buildings';
import { useRawCollection } from '~/server/meteor';
import type { Access } from './menuItems';

export const getAccess = (condoId: CondoId): Access => ({
  hasRight: (right) => checkUserHasRight(right, undefined, condoId),
  isAvailable: (moduleKey) => isModuleAvailable(moduleKey, condoId),
});

/** What the user may see in the selected building; another object whenever that may have changed. */
export const useAccess = () => {
  const { id } = useCondo();
  const rights = useRawCollection('sessionRoles');
  const available = useRawCollection('availableModules');
  return useMemo(() => getAccess(id), [id, rights, available]);
};
