import { useMemo, useState } from 'react';
import { useCondo } from '~/core/buildings';
import { useCollection, usePublication } from '~/server/meteor';
import { isOnDay } from './eventList';

/** The events of a day in the selected building, as far as they began in its month, and kept current. */
export const useGetEvents = (date: Date) => {
  const { id: condoId } = useCondo();
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  const { isLoading, hasFailed, retry } = usePublication('monthly-events', year, month, condoId);
  // Another month comes in without a spinner.
  const [hasLoaded, setHasLoaded] = useState(false);
  if (!hasLoaded && !isLoading && !hasFailed) setHasLoaded(true);

  const inMonth = useCollection('events', { condoId, 'start.year': year, 'start.month': month });
  const eventData = useMemo(
    () => inMonth.filter((event) => isOnDay(event, { year, month, day })),
    [inMonth, year, month, day],
  );
  return { eventData, loading: !hasLoaded && isLoading, hasFailed, retry };
};
