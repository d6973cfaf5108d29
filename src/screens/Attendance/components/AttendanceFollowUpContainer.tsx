import { View } from 'react-native';
import type { UserPolicyRulesConfigFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { useAttendanceContext } from '../Context/attendanceContext';
import { getLimitRows } from '../limitRows';
import type { FollowUpData } from '../policyRules';
import { AttendanceFollowUp } from './AttendanceFollowUp';

interface AttendanceFollowUpContainerProps {
  data: FollowUpData;
  policy: UserPolicyRulesConfigFragment;
  /** As in the settings: a typical week says nothing of a month or a quarter. */
  hideMonthQuarterAmount?: boolean;
}

/** The limits of a policy, with how the user stands against each. */
export const AttendanceFollowUpContainer = ({
  data,
  policy,
  hideMonthQuarterAmount,
}: AttendanceFollowUpContainerProps) => {
  const { remainingDays } = useAttendanceContext();
  return (
    <View style={[gStyles.ph16, { gap: wx(8) }]}>
      {getLimitRows(policy, data, hideMonthQuarterAmount ? undefined : remainingDays).map(
        ({ key, title, amount, isMet }) => (
          <AttendanceFollowUp
            key={key}
            indicatorColor={isMet === undefined ? undefined : color.status[isMet ? 'green' : 'red']}
            title={title}
            rightText={amount}
          />
        ),
      )}
    </View>
  );
};
