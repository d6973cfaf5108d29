import { useMemo } from 'react';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import type { AttendanceEntry } from './attendanceTypes';
import { useAttendanceContext } from './Context/attendanceContext';
import { getFollowUpData } from './policyRules';

/** How the user's days, or a typical week, stand against the limits of the policy. */
export const useFollowUpData = (policy: UserPolicyRulesConfigFragment, days: readonly AttendanceEntry[]) => {
  const { date, isWeekMode, remainingDays } = useAttendanceContext();
  return useMemo(
    () => getFollowUpData(policy, days, { date, isWeekMode, remainingDays }),
    [policy, days, date, isWeekMode, remainingDays],
  );
};
