import type { WatchQueryFetchPolicy } from '@apollo/client';
import { useCondo } from '~/core/buildings';
import { useGetBuildingOccupationQuery, useGetMyAttendancesQuery, useGetMySpaceCapacityQuery } from '~/graphql';

interface Days {
  condoId?: string | null;
  startDay: string;
  endDay: string;
}

// What is known stands at once, and the server is asked whether it still holds.
const toOptions = ({ condoId, ...days }: Days) => ({
  variables: { condoId: condoId ?? '', ...days },
  skip: !condoId,
  fetchPolicy: 'cache-and-network' as const,
});

/** The user's own days. A declaration changes them without another request. */
export const useMyAttendances = (days: Days) => useGetMyAttendancesQuery(toOptions(days));

/** How many people are in a building on these days. */
export const useBuildingOccupation = (days: Days) => useGetBuildingOccupationQuery(toOptions(days));

/** How many people fit into a building, the selected one without an id: of the user's own space where that counts. */
export const useAttendanceCapacity = (condoId?: string | null, fetchPolicy?: WatchQueryFetchPolicy) => {
  const { id, capacityBy, capacity, overCapacityWarning, overCapacityBlocked } = useCondo(condoId ?? undefined);
  const isBySpace = capacityBy === 'space';
  const { data } = useGetMySpaceCapacityQuery({
    variables: { condoId: id ?? '' },
    skip: !isBySpace || !id,
    fetchPolicy,
  });
  return { capacity: isBySpace ? (data?.query ?? 0) : capacity, overCapacityWarning, overCapacityBlocked };
};
