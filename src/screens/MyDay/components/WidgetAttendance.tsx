import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { Skeleton } from '~/components/Skeleton';
import { useCondo } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import {
  AttendanceStatusImage,
  useAttendanceContext,
  useAttendanceMarketDays,
  WidgetWrapper,
} from '~/screens/Attendance';
import { getStatusTranslation } from '~/server/attendance';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { navigateRootModule } from '../rootModules';
import type { WidgetProps } from '../widgetProps';

const otherBuilding = 'onSite - ';

/** The user is expected in another building than the one that is looked at. */
const AttendanceWarning = ({ attendanceCondoId }: { attendanceCondoId: string }) => {
  const current = useCondo();
  const expected = useCondo(attendanceCondoId);
  const names = { current_condo: current.name, attendance_condo: expected.name };
  return (
    <WidgetWrapper style={[gStyles.mh16, styles.line, styles.warning]}>
      <PvImage name="MyDay-Warning" size={wx(32)} />
      <View style={styles.texts}>
        <PvText title={t('MY_DAY_ATTENDANCE_WARNING_TITLE', names)} style={gStyles.text.regular14} />
        <PvText title={t('MY_DAY_ATTENDANCE_WARNING_SUBTITLE')} style={gStyles.text.bold14} />
      </View>
    </WidgetWrapper>
  );
};

/** Where the user is on the day. */
export const WidgetAttendance = ({ date }: Pick<WidgetProps, 'date'>) => {
  const day = toISOShortDate(date);
  const { entityStatusList } = useAttendanceContext();
  const { markedDays, loading } = useAttendanceMarketDays(day);
  const attendance = markedDays[day];
  const statuses = [attendance?.fullday, attendance?.morning, attendance?.afternoon].filter((status) => status != null);

  if (loading) {
    return (
      <WidgetWrapper style={[gStyles.mh16, styles.line]}>
        <Skeleton style={styles.loadingPicture} />
        <View style={gStyles.utils.flex1}>
          <Skeleton style={styles.loadingText} />
        </View>
      </WidgetWrapper>
    );
  }
  const elsewhere = statuses.find((status) => status.includes(otherBuilding));
  if (elsewhere) return <AttendanceWarning attendanceCondoId={elsewhere.slice(otherBuilding.length)} />;
  return (
    <WidgetWrapper style={gStyles.mh16}>
      <PvTouchable style={styles.line} onPress={() => void navigateRootModule('attendance.index', date)}>
        <AttendanceStatusImage attendance={attendance} />
        <View style={styles.texts}>
          {statuses.map((status, position) => (
            <PvText key={position} title={getStatusTranslation(status, entityStatusList)} style={gStyles.text.bold14} />
          ))}
        </View>
      </PvTouchable>
    </WidgetWrapper>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: wx(72), padding: wx(16) },
  texts: { flex: 1, gap: wx(4) },
  warning: { borderWidth: 1, borderColor: color.outline.tagYellow, backgroundColor: color.lightYellow },
  loadingPicture: { width: wx(40), height: wx(40), backgroundColor: color.lightGray },
  loadingText: { width: '100%', height: wx(16), backgroundColor: color.lightGray },
});
