import { useCallback, useRef } from 'react';
import type { ScreenProps } from '~/navigation/types';
import type { Resource, ResourceFilterCriteria } from '~/screens/Booking';

/**
 * Opens what a resource offers, for the time of the search. It is always the same function, so that cards needn't be
 * drawn again, and reads the search of the moment.
 */
export const useOpenResource = (push: ScreenProps['push'], criteria: ResourceFilterCriteria) => {
  const latest = useRef({ push, criteria });
  latest.current = { push, criteria };
  return useCallback(({ _id: resourceId }: Resource) => {
    const { push, criteria } = latest.current;
    void push({ screen: 'reservations.resourceDetails', passProps: { resourceId, filters: criteria } });
  }, []);
};
