import { useEffect, useMemo, useState } from 'react';
import { type CondoId, getCondoNow } from '~/core/buildings';
import { dropSeconds, getNextQuarterDate } from '~/core/dates';

const getNextStart = (condoId: CondoId) => getNextQuarterDate(dropSeconds(getCondoNow(condoId)));

/**
 * From when on something has to be free. Without a wanted start that is the next quarter of an hour, and the one after it
 * once that has passed: nobody can book what has begun.
 */
export const useSearchStart = (condoId: CondoId, startDate?: Date) => {
  const [quarters, setQuarters] = useState(0);
  const next = useMemo(() => getNextStart(condoId), [condoId, quarters]);
  useEffect(() => {
    if (startDate) return;
    const left = next.getTime() + 60_000 - getCondoNow(condoId).getTime();
    const timer = setTimeout(() => setQuarters((count) => count + 1), left);
    return () => clearTimeout(timer);
  }, [condoId, startDate, next]);
  return startDate ?? next;
};
