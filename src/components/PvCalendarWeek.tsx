import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dayStringAddDay } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { capitalize, shortenWeekday } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CalendarHeader, type Direction } from './PvCalendar/CalendarHeader';
import {
  type CalendarDay,
  type CalendarMarkedDay,
  getCalendarDay,
  getDayState,
  getMarkedDayString,
  getWeek,
  isSameMonth,
  toDayString,
} from './PvCalendar/calendarDays';
import { DayCell, type DayLook } from './PvCalendar/DayCell';
import { PvText } from './PvText';
import { useHorizontalSwipe } from './useHorizontalSwipe';

export interface PvCalendarWeekProps extends DayLook {
  /** A date or a day string, whose week is shown; today without one. */
  selectedDay?: Date | string;
  /** "YYYY-MM-DD", where another clock counts than this device's. */
  today?: string;
  markedDays: readonly CalendarMarkedDay[];
  onDayPress?: (day: CalendarDay) => void;
  /** Called before `onDayPress` when another week leads to another month. */
  onMonthChange?: (day: CalendarDay) => void;
  hideArrows?: boolean;
  /** Names the weekdays by three letters instead of one. */
  weekLabelMedium?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A week as a strip that is swiped; it moves when the caller passes the new day. */
export const PvCalendarWeek = ({
  selectedDay,
  today: givenToday,
  markedDays,
  onDayPress,
  onMonthChange,
  hideArrows,
  weekLabelMedium,
  style,
  ...dayLook
}: PvCalendarWeekProps) => {
  const phoneDay = useToday();
  const today = givenToday ?? phoneDay;
  const selected = toDayString(selectedDay ?? today);
  const marks = new Map(markedDays.map((day) => [getMarkedDayString(day), day]));

  const turn = (direction: Direction) => {
    const day = getCalendarDay(dayStringAddDay(selected, direction === 'left' ? -7 : 7));
    if (!isSameMonth(day.dateString, selected)) onMonthChange?.(day);
    onDayPress?.(day);
  };
  const swipe = useHorizontalSwipe((direction) => turn(direction === 'left' ? 'right' : 'left'));

  return (
    <View {...swipe} style={[swipe.style, style]}>
      {!hideArrows && (
        <CalendarHeader
          day={selected}
          labels={{ left: t('PREVIOUS_WEEK'), right: t('NEXT_WEEK') }}
          onTurn={turn}
          style={styles.header}
        />
      )}
      <View style={styles.week}>
        {getWeek(selected).map((day, position) => (
          <View key={position} style={gStyles.utils.flex1}>
            <PvText
              aria-hidden
              title={capitalize(
                weekLabelMedium ? shortenWeekday(t('WEEKDAYS_LONG')[position]) : t('WEEKDAYS')[position],
              )}
              style={styles.weekday}
            />
            <DayCell
              {...dayLook}
              date={getCalendarDay(day)}
              state={getDayState(day, day, today)}
              isSelected={day === selected}
              isMarked={marks.has(day)}
              dotColor={marks.get(day)?.dotColor}
              markLabel={marks.get(day)?.label}
              onPress={(pressed) => onDayPress?.(pressed)}
            />
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  header: { marginBottom: wx(4) },
  week: { flexDirection: 'row' },
  weekday: { ...gStyles.text.gray12, textAlign: 'center' },
});
