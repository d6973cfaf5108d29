import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getWeek } from '~/components/PvCalendar';
import { PvText } from '~/components/PvText';
import { useHorizontalSwipe } from '~/components/useHorizontalSwipe';
import { dayStringAddDay } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { capitalize, shortenWeekday } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getMonthOf } from '../attendanceRules';
import type { MarkedDays } from '../attendanceTypes';
import { AttendanceCalendarDay, type AttendanceCalendarDayProps } from './AttendanceCalendarDay';

type DayLook = Pick<AttendanceCalendarDayProps, 'disableNumbers' | 'disableNotWorked' | 'disableTopIndicator'>;

interface AttendanceCalendarWeekProps extends DayLook {
  /** Its week is shown, "YYYY-MM-DD". */
  selectedDay: string;
  /** Nothing is selected while it is null; the day itself unless told otherwise. */
  pressedDay?: string | null;
  markedDays: MarkedDays;
  /** Also told of the same weekday in another week, after a swipe. The same function keeps days from being drawn again. */
  onDayPress: (day: string) => void;
  disableSwipe?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A week of the user's days as a strip that is swiped. */
export const AttendanceCalendarWeek = memo(
  ({
    selectedDay,
    pressedDay = selectedDay,
    markedDays,
    onDayPress,
    disableSwipe,
    style,
    ...look
  }: AttendanceCalendarWeekProps) => {
    const today = useToday();
    const swipe = useHorizontalSwipe(
      (direction) => onDayPress(dayStringAddDay(selectedDay, direction === 'left' ? 7 : -7)),
      0.1,
    );
    return (
      <View
        {...(!disableSwipe && swipe)}
        role="radiogroup"
        aria-label={t('ATTENDANCE')}
        style={[swipe.style, styles.week, style]}
      >
        {getWeek(selectedDay).map((day, position) => (
          <View key={position} style={gStyles.utils.flex1}>
            <PvText
              aria-hidden
              title={capitalize(shortenWeekday(t('WEEKDAYS_LONG')[position]))}
              numberOfLines={1}
              style={styles.weekday}
            />
            <AttendanceCalendarDay
              {...look}
              day={day}
              today={today}
              marking={markedDays[day]}
              isSelected={day === pressedDay}
              isOutside={!day.startsWith(getMonthOf(today))}
              onPress={onDayPress}
            />
          </View>
        ))}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  week: { flexDirection: 'row', paddingHorizontal: wx(8) },
  weekday: { ...gStyles.text.gray12, marginBottom: wx(4), textAlign: 'center' },
});
