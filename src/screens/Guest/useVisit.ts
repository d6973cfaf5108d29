import { useFragment } from '@apollo/client/react';
import { useMemo } from 'react';
import { type NewVisitFragment, NewVisitFragmentDoc } from '~/graphql';
import { findVisitDay, type VisitDay } from './visitRules';

/** The visit with that id on the day of the opened one, and as the forms have changed it since. */
export const useVisit = (opened: VisitDay, visitId: string): VisitDay => {
  const { data, complete } = useFragment({
    fragment: NewVisitFragmentDoc,
    fragmentName: 'NewVisit',
    from: { __typename: 'NewVisit' as const, _id: visitId },
  });
  return useMemo(
    () => (complete ? findVisitDay(data as NewVisitFragment, opened.startDate) : opened),
    [complete, data, opened],
  );
};
