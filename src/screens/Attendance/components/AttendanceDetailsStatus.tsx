import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { getStatusTranslation } from '~/server/attendance';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { DayStatus } from '../attendanceTypes';
import { useAttendanceContext } from '../Context/attendanceContext';
import { AttendanceStatusImage } from './AttendanceStatusImage';
import { WidgetWrapper } from './WidgetWrapper';

const titles = { fullday: undefined, morning: 'MORNING', afternoon: 'AFTERNOON' } as const;

interface AttendanceDetailsStatusProps {
  attendance: DayStatus;
  /** Which part of the day is shown. */
  type: keyof DayStatus;
}

/** What the user does on a day or on half of it. */
export const AttendanceDetailsStatus = ({ attendance, type }: AttendanceDetailsStatusProps) => {
  const { entityStatusListFiltered } = useAttendanceContext();
  const status = attendance[type];
  const title = titles[type];
  return (
    <View>
      {title && <PvText title={t(title)} style={styles.title} />}
      <WidgetWrapper style={styles.card}>
        <AttendanceStatusImage attendance={{ fullday: status }} />
        <PvText
          title={getStatusTranslation(status ?? '', entityStatusListFiltered)}
          numberOfLines={2}
          style={[gStyles.text.bold14, gStyles.utils.flexShrink1]}
        />
      </WidgetWrapper>
    </View>
  );
};

const styles = StyleSheet.create({
  title: { ...gStyles.text.gray14, marginBottom: wx(4) },
  card: { flexDirection: 'row', alignItems: 'center', gap: wx(12), margin: 0, padding: wx(12) },
});
