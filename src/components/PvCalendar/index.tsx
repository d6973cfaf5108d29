import { type ComponentType, memo, type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { dayStringAddMonth } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { t } from '~/translations';
import { PvCalendarWeek, type PvCalendarWeekProps } from '../PvCalendarWeek';
import { PvSpinner } from '../PvSpinner';
import { CalendarHeader, type Direction } from './CalendarHeader';
import {
  type CalendarDay,
  type CalendarMarkedDay,
  getCalendarDay,
  getDayState,
  getDisabledDays,
  getFirstOfMonth,
  getMarkedDayString,
  getShownMonths,
  isSameMonth,
  toDayString,
} from './calendarDays';
import { DayCell, type DayCellProps } from './DayCell';
import { MonthGrid } from './MonthGrid';

export {
  type CalendarDay,
  type CalendarMarkedDay,
  createCalendarMarkedDays,
  getCalendarDay,
  getDisabledDays,
  getMarkedDayString,
  getMonthWeeks,
  getWeek,
} from './calendarDays';
export { customToday, nameDay } from './DayCell';
export { MonthGrid } from './MonthGrid';

export interface CalendarTheme {
  header?: StyleProp<ViewStyle>;
  /** The row of weekdays above the days. */
  weekNames?: StyleProp<ViewStyle>;
}

type StripLook = Omit<PvCalendarWeekProps, 'selectedDay' | 'markedDays' | 'onDayPress' | 'onMonthChange' | 'style'>;

export interface PvCalendarProps extends StripLook {
  /** The selected day, "YYYY-MM-DD". While it is given, the caller decides what is selected; empty while it loads. */
  current?: string | null;
  /** Selected at first, without `current`; else today. */
  selectedDay?: Date | number | string;
  /** Without `current`, no day looks selected until one is pressed. */
  startsEmpty?: boolean;
  markedDays?: readonly CalendarMarkedDay[];
  /** Day strings, or weekdays in English: "sunday". */
  disabledDays?: readonly string[];
  /** Only marked days can be pressed, and today until a day has been. */
  disableEmptyDays?: boolean;
  onDayPress?: (day: CalendarDay) => void;
  /** Receives also the day that is selected then. */
  onMonthChange?: (month: CalendarDay, selected: string) => void;
  /** Shows a week as a strip in place of the month. */
  showCalendar?: boolean;
  hideExtraDays?: boolean;
  minDate?: string;
  renderArrow?: (direction: Direction) => ReactNode;
  renderHeader?: (day: string) => ReactNode;
  dayComponent?: ComponentType<DayCellProps>;
  customTheme?: CalendarTheme;
  weekStyle?: StyleProp<ViewStyle>;
}

/** A month of days, or a week of them. */
export const PvCalendar = memo(({ current, markedDays = [], disabledDays, ...props }: PvCalendarProps) => {
  const phoneDay = useToday();
  const { today = phoneDay } = props;
  const [ownDay, setOwnDay] = useState(() => toDayString(props.selectedDay ?? today));
  const selected = current || ownDay;
  const [month, setMonth] = useState(selected);
  const [lastCurrent, setLastCurrent] = useState(current);
  const [isUntouched, setUntouched] = useState(true);
  if (current !== lastCurrent) {
    setLastCurrent(current);
    if (current) setMonth(current);
  }

  const changeMonth = (shown: CalendarDay) => {
    const newDay = isSameMonth(shown.dateString, today) ? shown.dateString : getFirstOfMonth(shown.dateString);
    setMonth(newDay);
    setOwnDay(newDay);
    props.onMonthChange?.(shown, newDay);
  };
  const press = (day: CalendarDay) => {
    setUntouched(false);
    setOwnDay(day.dateString);
    setMonth(day.dateString);
    props.onDayPress?.(day);
  };

  if (props.showCalendar) {
    return (
      <PvCalendarWeek
        {...props}
        selectedDay={selected}
        markedDays={markedDays}
        onDayPress={press}
        onMonthChange={changeMonth}
        weekLabelMedium
        style={props.weekStyle}
      />
    );
  }

  const turn = (direction: Direction) => {
    const first = dayStringAddMonth(getFirstOfMonth(month), direction === 'left' ? -1 : 1);
    changeMonth(getCalendarDay(isSameMonth(first, today) ? today : first));
  };
  const marked = new Set(markedDays.map(getMarkedDayString));
  const disabled = new Set(getShownMonths(month).flatMap((shown) => getDisabledDays(shown, undefined, disabledDays)));
  const isNoneSelected = props.startsEmpty && !current && isUntouched;
  const isEmpty = (day: string) => !marked.has(day) && day !== selected && !(isUntouched && day === today);
  const Day = props.dayComponent ?? DayCell;

  const renderDay = (day: string) => (
    <Day
      date={getCalendarDay(day)}
      state={getDayState(day, month, today)}
      isSelected={day === selected && !isNoneSelected && !disabled.has(day)}
      isMarked={marked.has(day) && !disabled.has(day)}
      disabled={disabled.has(day) || day < (props.minDate ?? '') || (props.disableEmptyDays && isEmpty(day))}
      onPress={(pressed) => {
        if (!isSameMonth(day, month)) changeMonth(pressed);
        press(pressed);
      }}
    />
  );

  return (
    <View>
      <CalendarHeader
        day={month}
        labels={{ left: t('PREVIOUS_MONTH'), right: t('NEXT_MONTH') }}
        onTurn={turn}
        renderArrow={props.renderArrow}
        renderHeader={props.renderHeader}
        style={props.customTheme?.header}
      />
      <MonthGrid
        month={month}
        renderDay={renderDay}
        hideExtraDays={props.hideExtraDays}
        weekNamesStyle={props.customTheme?.weekNames}
      />
      <PvSpinner visible={current !== undefined && !current} />
    </View>
  );
});
