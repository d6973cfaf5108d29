import type { UserPolicyRulesConfigFragment } from '~/graphql';
import type { AttendanceDefaultWeek } from '../attendanceTypes';
import { useFollowUpData } from '../useFollowUpData';
import { AttendanceFollowUpContainer } from './AttendanceFollowUpContainer';

interface SettingsPolicyProps {
  policy: UserPolicyRulesConfigFragment;
  defaultWeek: readonly AttendanceDefaultWeek[];
}

/** How the typical week stands against the policy. */
export const SettingsPolicy = ({ policy, defaultWeek }: SettingsPolicyProps) => (
  <AttendanceFollowUpContainer data={useFollowUpData(policy, defaultWeek)} policy={policy} hideMonthQuarterAmount />
);
