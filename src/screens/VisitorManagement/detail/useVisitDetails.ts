import { useCondo } from '~/core/buildings';
import { getOccurrenceDays } from '~/core/recurrence';
import { useGetSingleVisitQuery, useGetStatusQuery, type VmVisitViewFragment } from '~/graphql';
import { hasErrorCode } from '~/server/graphql';
import { getEventOnDate, type VisitOccurrence } from '../visitOccurrences';

export interface NamedVisit {
  viewId: string;
  day: string;
  /** Stands until the server has told more. */
  known?: VmVisitViewFragment & Pick<VisitOccurrence, 'status'>;
  /** The server has just answered what is known. */
  isFresh?: boolean;
}

/** The first day of a visit from a day on; of a visit that doesn't repeat its only one. */
export const getNextDay = ({ visit }: VmVisitViewFragment, from: string) => {
  const { rruleString, endDate } = visit?.recurrence ?? {};
  const next = rruleString && getOccurrenceDays(rruleString, from, endDate ?? from)[0];
  return next || (visit?.startDate ?? from);
};

/** A visit on one of its days, with what was noted about that day; null if it doesn't take place then. */
export const useVisitDetails = ({ viewId, day, known, isFresh }: NamedVisit) => {
  const condoId = useCondo().id ?? '';
  const { data, error, refetch } = useGetSingleVisitQuery({
    variables: { condoId, visitViewId: viewId },
    skip: isFresh,
    // A form that has moved the visit is told of it before this screen is, which would miss the visit on its day.
    fetchPolicy: 'no-cache',
  });
  const statuses = useGetStatusQuery({
    variables: { condoId, day, visitViewIds: [viewId] },
    fetchPolicy: 'cache-and-network',
  });
  const noted = statuses.data?.getVmVisitStatus ?? (statuses.error ? [] : undefined);
  const status = noted ? (noted[0] ?? null) : known?.status;

  const isGone = hasErrorCode(error, 'NOT_FOUND');
  // A query that is skipped still holds its last answer.
  const answer = isFresh ? undefined : data;
  const view = isGone ? null : answer ? answer.visit : known;
  const visit = view && getEventOnDate(view, day);
  return { data: view === undefined ? undefined : { visit: visit && { ...visit, status } }, error, refetch };
};
