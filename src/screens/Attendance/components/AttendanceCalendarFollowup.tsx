import { memo, useMemo } from 'react';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { color } from '~/theme';
import { t } from '~/translations';
import { markedDaysToAttendances } from '../attendanceRules';
import type { MarkedDays } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { getLimitRows } from '../limitRows';
import { useFollowUpData } from '../useFollowUpData';
import { AttendanceFollowUp } from './AttendanceFollowUp';

interface AttendanceCalendarFollowupProps {
  markedDays: MarkedDays;
  policy: UserPolicyRulesConfigFragment;
}

/** Says under the calendar's header whether the user keeps to the policy, and leads to its limits. */
export const AttendanceCalendarFollowup = memo(({ markedDays, policy }: AttendanceCalendarFollowupProps) => {
  const { remainingDays } = useAttendanceContext();
  const days = useMemo(() => markedDaysToAttendances(markedDays), [markedDays]);
  const data = useFollowUpData(policy, days);
  const isMet = getLimitRows(policy, data, remainingDays).every((row) => row.isMet !== false);
  return (
    <AttendanceFollowUp
      indicatorColor={color.status[isMet ? 'green' : 'yellow']}
      title={t('ATTENDANCE__HYBRID_POLICY')}
      rightText={t('DETAILS')}
      onPress={() => void pushScreen({ screen: 'attendance.hybridPolicy', passProps: { data } })}
    />
  );
});
