import { useEffect, useMemo, useRef } from 'react';
import { useCondo } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import { useGetListOfVisitsQuery } from '~/graphql';
import { showVisitList } from './shownVisitLists';
import { getDayStatus, getVisitDays } from './visitRules';
import { retryStatuses, useVisitStatuses } from './visitStatuses';

interface VisitFilter {
  /** "YYYY-MM-DD": the first day. */
  selectedDay: string;
  /** "all", or one of the statuses. */
  status: string;
  text: string;
  /** Only this guest's visits. */
  guestId?: string;
}

const none: never[] = [];

/** Who is expected from a day on: the visits of its month, and all days of those that repeat. */
export const useListOfVisits = ({ selectedDay, status, text, guestId }: VisitFilter) => {
  const condoId = useCondo().id ?? '';
  const [year, month] = selectedDay.split('-').map(Number);
  const variables = { condoId, year: year ?? 0, month: month ?? 0, searchBy: { text } };
  const { data, error, refetch } = useGetListOfVisitsQuery({
    variables,
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  });
  const shown = useRef(variables);
  shown.current = variables;
  useEffect(() => showVisitList(shown), []);

  const visits = data && (data.getListOfVisits?.items ?? none);
  const days = useMemo(
    () => getVisitDays(visits?.filter((visit) => !guestId || visit.guestId === guestId) ?? [], selectedDay),
    [visits, guestId, selectedDay],
  );
  const { statuses, hasFailed: areStatusesMissing } = useVisitStatuses(condoId, days);
  const isComplete = days.every(({ _id }) => statuses.has(_id));
  const today = getBuildingDay();
  const isMeant = ({ _id, startDate }: (typeof days)[number]) =>
    status === 'all' || getDayStatus(statuses.get(_id) ?? {}, startDate, today) === status;

  const hasFailed = Boolean(error) || areStatusesMissing;
  // While nothing is filtered, the visits stand without their statuses.
  const isThere = visits && (isComplete || status === 'all');
  return {
    data: isThere ? days.filter(isMeant) : undefined,
    isLoading: !hasFailed,
    hasFailed,
    retry: () => {
      if (error) void refetch().catch(() => undefined); // the query says so itself
      if (areStatusesMissing) void retryStatuses(condoId);
    },
  };
};
