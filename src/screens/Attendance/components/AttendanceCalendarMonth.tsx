import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MonthGrid } from '~/components/PvCalendar';
import { useHorizontalSwipe } from '~/components/useHorizontalSwipe';
import { dayStringAddMonth } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { wx } from '~/theme';
import { t } from '~/translations';
import { getMonthOf } from '../attendanceRules';
import type { MarkedDays } from '../attendanceTypes';
import { AttendanceCalendarDay } from './AttendanceCalendarDay';

interface AttendanceCalendarMonthProps {
  /** "YYYY-MM" */
  month: string;
  markedDays: MarkedDays;
  selectedDates: readonly string[];
  /** Several days can be chosen. */
  isMultiple: boolean;
  onDayPress: (day: string) => void;
  onMonthChange: (month: string) => void;
}

/** A month of the user's days, swiped to the next one or the one before. */
export const AttendanceCalendarMonth = memo(
  ({ month, markedDays, selectedDates, isMultiple, onDayPress, onMonthChange }: AttendanceCalendarMonthProps) => {
    const first = `${month}-01`;
    const today = useToday();
    const swipe = useHorizontalSwipe((direction) =>
      onMonthChange(getMonthOf(dayStringAddMonth(first, direction === 'left' ? 1 : -1))),
    );
    return (
      <View
        {...swipe}
        role={isMultiple ? 'group' : 'radiogroup'}
        aria-label={t('ATTENDANCE')}
        style={[swipe.style, styles.month]}
      >
        <MonthGrid
          month={first}
          weekLabelMedium
          renderDay={(day) => (
            <AttendanceCalendarDay
              day={day}
              today={today}
              marking={markedDays[day]}
              isSelected={selectedDates.includes(day)}
              isMultiple={isMultiple}
              isOutside={!day.startsWith(month)}
              onPress={onDayPress}
            />
          )}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({ month: { paddingHorizontal: wx(8) } });
