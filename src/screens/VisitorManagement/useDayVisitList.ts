import { useEffect, useMemo } from 'react';
import { useList } from '~/server/gqlLists';
import { type VisitFilter, VisitList } from './VisitList';

/** The list of a building's visits, which begins anew when the filter changes. */
export const useDayVisitList = (condoId: string, filter: VisitFilter) => {
  const list = useMemo(() => new VisitList(condoId, filter), [condoId]);
  useEffect(() => list.open(), [list]);
  useEffect(() => list.show(filter));
  return useList(list);
};
