import { useMemo } from 'react';
import { type CondoId, getCondoNow } from '~/core/buildings';
import { dropSeconds, getNextQuarterDate } from '~/core/dates';
import { useMinute } from '~/core/hooks';

/**
 * From when on something has to be free. Without a wanted start that is the next quarter of an hour, and the one after it
 * once that has passed: nobody can book what has begun.
 */
export const useSearchStart = (condoId: CondoId, startDate?: Date) => {
  useMinute();
  const next = getNextQuarterDate(dropSeconds(getCondoNow(condoId))).getTime();
  const nextStart = useMemo(() => new Date(next), [next]);
  return startDate ?? nextStart;
};
