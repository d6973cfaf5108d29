import { ScrollView } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { gStyles } from '~/theme';
import { useAttendanceContext } from './Context/attendanceContext';
import { AttendanceFollowUpContainer } from './components/AttendanceFollowUpContainer';
import type { FollowUpData } from './policyRules';

export { default as contextProvider } from './Context';

/** The limits of the company's policy, as the user stood against them when it was opened. */
const AttendancePolicyScreen = ({ data }: { data: FollowUpData }) => {
  const policy = useAttendanceContext().config?.policyRules?.[0];
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={gStyles.pv16}>
        {policy && <AttendanceFollowUpContainer data={data} policy={policy} />}
      </ScrollView>
    </PvPageContent>
  );
};
export default AttendancePolicyScreen;
