import { useEffect, useMemo, useRef } from 'react';
import { getMonthWeeks } from '~/components/PvCalendar';
import { useCondo } from '~/core/buildings';
import { dayStringAddMonth } from '~/core/dates';
import { useAttendanceCapacity, useMyAttendances } from '~/server/attendance';
import { defaultMarkedDay, getMarkedDays, getMonthOf, getMonthRange } from './attendanceRules';
import type { MarkedDays } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { prefetchMonth } from './declarationService';

/** Days that say the same as before stay the same objects, so that only the others are drawn again. */
const keepSame = (former: MarkedDays, next: MarkedDays) =>
  Object.fromEntries(
    Object.entries(next).map(([day, marking]) => {
      const known = former[day];
      return [day, known && JSON.stringify(known) === JSON.stringify(marking) ? known : marking];
    }),
  );

/** Nothing is declared on the days that the server leaves out. */
const getEmptyMonth = (month: string): MarkedDays =>
  Object.fromEntries(getMonthWeeks(`${month}-01`).flatMap((week) => week.map((day) => [day, defaultMarkedDay])));

/**
 * The user's days in the weeks of a month, "YYYY-MM", with what is known of the selected building on each. There are
 * none until the server has answered.
 */
export const useMarkedDays = (month: string) => {
  const { id: condoId } = useCondo();
  const { occupation } = useAttendanceContext();
  const { capacity, overCapacityWarning } = useAttendanceCapacity(condoId);
  const { data, error, refetch } = useMyAttendances({ condoId, ...getMonthRange(month) });

  const records = data?.query;
  const latest = useRef<MarkedDays>({});
  const markedDays = useMemo(() => {
    const known = records && getMarkedDays(records, occupation, { capacity, overCapacityWarning }, condoId);
    latest.current = keepSame(latest.current, known ? { ...getEmptyMonth(month), ...known } : {});
    return latest.current;
  }, [records, occupation, capacity, overCapacityWarning, condoId, month]);
  return { markedDays, isLoading: !data && !error, hasFailed: !data && Boolean(error), refetch };
};

/** Asks for the months beside the shown one, so that they stand when they are swiped to. */
export const useNeighbouringMonths = (month: string, isReady: boolean) => {
  const { id: condoId } = useCondo();
  useEffect(() => {
    if (!isReady || !condoId) return;
    for (const step of [-1, 1]) prefetchMonth(condoId, getMonthOf(dayStringAddMonth(`${month}-01`, step)));
  }, [month, condoId, isReady]);
};

/** The same around one day. */
export const useAttendanceMarketDays = (day: string) => {
  const { markedDays, isLoading: loading } = useMarkedDays(getMonthOf(day));
  return { markedDays, loading };
};
