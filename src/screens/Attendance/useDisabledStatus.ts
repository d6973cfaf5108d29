/*
 * Works out from the first policy rule which kind of status to disable for the chosen days, and
 * holds it together with a flag for the time in which the remaining days are still being asked
 * for.
 */
import { useRef, useState } from 'react';
import { markedDaysToAttendances } from './attendanceRules';
import type { MarkedDays } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { getDisabledKind } from './policyLimits';
import { AttendanceRemainingDays } from './remainingDays';

/** Finds out which kind of days the policy lets nobody add to the chosen ones. */
export const useDisabledStatus = () => {
  const policy = useAttendanceContext().config?.policyRules?.[0];
  const [{ kind, isComputing }, setState] = useState<{ kind?: string; isComputing: boolean }>({ isComputing: false });
  const latest = useRef(0);

  const check = async (days: readonly string[], markedDays: MarkedDays) => {
    latest.current += 1;
    const own = latest.current;
    AttendanceRemainingDays.remember(markedDaysToAttendances(markedDays));
    const isAsking = Boolean(policy?.blockLimitReached) && days.length > 1;
    // A single day is judged at once, by what is known already.
    if (isAsking) {
      setState({ isComputing: true });
      await AttendanceRemainingDays.getRemaingDays(days, true);
      // A newer call has raised the counter meanwhile, so this older answer is dropped instead of
      // replacing the newer state.
      if (own !== latest.current) return;
    }
    const { knownDays, months } = AttendanceRemainingDays;
    setState({ kind: getDisabledKind(policy, days, knownDays, months), isComputing: false });
  };
  return { disabledKind: kind, isComputing, check };
};
