import { type SetStateAction, useCallback, useState } from 'react';
import { useCondo } from '~/core/buildings';
import type { ResourceFilterCriteria } from '~/screens/Booking';

/** What a screen looks for. Floors, labels and the like are those of a building: in another one the search begins anew. */
export const useCriteria = (getFirst: () => ResourceFilterCriteria) => {
  const { id: condoId } = useCondo();
  const [state, setState] = useState(() => ({ condoId, criteria: getFirst() }));
  let { criteria } = state;
  if (state.condoId !== condoId) {
    criteria = getFirst();
    setState({ condoId, criteria });
  }
  const setCriteria = useCallback(
    (next: SetStateAction<ResourceFilterCriteria>) =>
      setState((former) => ({
        ...former,
        criteria: typeof next === 'function' ? next(former.criteria) : next,
      })),
    [],
  );
  const search = useCallback(
    (searchText: string) => setCriteria((former) => ({ ...former, searchText })),
    [setCriteria],
  );
  return { criteria, setCriteria, search };
};
