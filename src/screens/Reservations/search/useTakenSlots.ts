import { useEffect, useEffectEvent } from 'react';
import type { CondoId } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { watchForeground } from '~/platform/appState';
import { Reservation, type ResourceFilterCriteria } from '~/screens/Booking';
import { getSearchEnd } from './searchCriteria';

/** Loads into the store what can be booked in a building, and when it is taken on the days of a search. */
export const useTakenSlots = (
  condoId: CondoId,
  criteria: ResourceFilterCriteria,
  start: Date,
  options?: Parameters<typeof useLoadable>[2],
) => {
  const end = getSearchEnd(criteria, start);
  const load = useLoadable(
    async () => {
      if (!condoId) return;
      const { resources, creditEuroValue } = Reservation.data;
      // Prices can do without what credits are worth.
      void creditEuroValue.getCreditsEurovalue(condoId).catch(() => undefined);
      await resources.getCondoResourcesWithTakenSlots(condoId, start, end);
    },
    [condoId, toISOShortDate(start), toISOShortDate(end)],
    options,
  );
  const retryFailed = useEffectEvent(() => load.hasFailed && load.retry());
  useEffect(() => watchForeground(() => void retryFailed()), []);
  return load;
};
