import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvCalendarWeek } from '~/components/PvCalendarWeek';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { readDate } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { capitalize } from '~/core/texts';
import { AttendanceCalendarWeek, useAttendanceMarketDays, useNeighbouringMonths } from '~/screens/Attendance';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface CalendarWeekWidgetProps {
  /** The selected day, "YYYY-MM-DD". */
  day: string;
  setDay: (day: string) => void;
  /** Shows where the user is on each day. */
  isAttendance: boolean;
}

type Week = Omit<CalendarWeekWidgetProps, 'isAttendance'>;

const AttendanceCalendarWidget = ({ day, setDay }: Week) => {
  const { markedDays, loading } = useAttendanceMarketDays(day);
  useNeighbouringMonths(day.slice(0, 7), !loading);
  return <AttendanceCalendarWeek selectedDay={day} markedDays={markedDays} onDayPress={setDay} disableTopIndicator />;
};

/** The week in which the day lies, to choose another one. */
export const CalendarWeekWidget = ({ day, setDay, isAttendance }: CalendarWeekWidgetProps) => {
  const [isExpanded, setExpanded] = useState(true);
  const today = useToday();
  const date = capitalize(readDate(day).format(t('DATE_FORMAT_DETAIL_TXT3')));
  return (
    <View style={styles.strip}>
      <View style={styles.header}>
        <PvImageTouchable name="calendarToday" aria-label={t('TODAY')} onPress={() => setDay(today)} />
        <PvText
          role="heading"
          aria-live="polite"
          title={day === today ? `${t('TODAY')} | ${date}` : date}
          style={[gStyles.text.bold16, gStyles.utils.flex1]}
        />
        <PvImageTouchable
          name={isExpanded ? 'chevronUp' : 'chevronDown'}
          aria-label={t(isExpanded ? 'SHOW_LESS' : 'SHOW_WEEK')}
          onPress={() => setExpanded(!isExpanded)}
        />
      </View>
      {isExpanded && isAttendance && <AttendanceCalendarWidget day={day} setDay={setDay} />}
      {isExpanded && !isAttendance && (
        <PvCalendarWeek
          hideArrows
          weekLabelMedium
          markedDays={[]}
          selectedDay={day}
          onDayPress={({ dateString }) => setDay(dateString)}
          style={gStyles.ph8}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  strip: { gap: wx(8), paddingVertical: wx(8), backgroundColor: color.background.gray },
  header: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: 44, paddingHorizontal: wx(16) },
});
