/*
 * Lets a monthly recurrence be set either by a day of the month or by a weekday with its position.
 * The mode isn't stored anywhere: it follows from whether byMonthDay has entries. Each change goes
 * out at once as a whole recurrence, and what the parent hands back decides whether the calendar
 * or the two wheels are drawn.
 */
import { StyleSheet, View } from 'react-native';
import { getMonthKey, integerAsTwoDigits } from '~/core/dates';
import { DAY_OF_WEEK_OPTIONS, MONTH_OPTIONS, MONTH_POSITION_OPTIONS, MonthMode } from '~/core/recurrence';
import { Wheel } from '~/platform/wheel';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OptionsItem } from '../BottomSelectInput/OptionsItem';
import type { SheetOption } from '../BottomSelectInput/types';
import { type CalendarTheme, PvCalendar } from '../PvCalendar';
import { DayCell, type DayCellProps } from '../PvCalendar/DayCell';
import { changeMonthMode, getMonthMode, getShownDays } from './editorRules';
import type { FieldsProps } from './IntervalField';

/** Has 31 days and begins on a Monday: its page shows 1 to 31 from the first place on. */
const REFERENCE_MONTH = getMonthKey(2022, 8);

/**
 * The month is only a grid for numbers, so its name and weekdays would mislead.
 */
const noWeekDaysTheme: CalendarTheme = { header: { display: 'none' }, weekNames: { display: 'none' } };

/** Only the number counts here, not the date. */
const NumberCell = (props: DayCellProps) => <DayCell {...props} state="coming" aria-label={`${props.date.day}`} />;

/**
 * The wheels work with text, so -1 becomes "-1" here and the handlers turn it back with Number.
 */
const toWheel = (options: readonly SheetOption<number>[]) =>
  options.map(({ label, value }) => ({ label, value: `${value}` }));

/** By what a month is counted, and the day that is meant. */
export const MonthModeBody = ({ edited, onChange }: FieldsProps) => {
  const mode = getMonthMode(edited);
  const { weekday, position, monthDay } = getShownDays(edited);
  // Writes both halves together, since each wheel reports only its own. With position 1 and
  // weekday 3, turning the first wheel to -1 gives byPosInMonth [-1] and byweekday [3]. byMonthDay
  // needs no emptying, as the wheels are drawn only while it is empty.
  const choose = (newPosition: number, newWeekday: number) =>
    onChange({ ...edited, byPosInMonth: [newPosition], byweekday: [newWeekday] });
  // Pressing the mode that is already chosen must do nothing: changeMonthMode would put the day
  // back to that of the start date.
  return (
    <>
      {MONTH_OPTIONS.map((option, place) => (
        <OptionsItem
          key={option.value}
          option={option}
          position={place}
          isChosen={option.value === mode}
          onPress={() => option.value !== mode && onChange(changeMonthMode(edited, option.value))}
        />
      ))}
      {mode === MonthMode.day ? (
        <PvCalendar
          current={`${REFERENCE_MONTH}-${integerAsTwoDigits(monthDay)}`}
          hideExtraDays
          customTheme={noWeekDaysTheme}
          dayComponent={NumberCell}
          onDayPress={({ day }) => onChange({ ...edited, byweekday: [], byMonthDay: [day] })}
        />
      ) : (
        <View style={styles.wheels}>
          <Wheel
            aria-label={t('GUEST__MONTHLY_RECURRING_SAME_WEEK')}
            options={toWheel(MONTH_POSITION_OPTIONS)}
            selected={`${position}`}
            onChange={(value) => choose(Number(value), weekday)}
            style={styles.wheel}
          />
          <Wheel
            aria-label={t('GUEST__ON_DAYS')}
            options={toWheel(DAY_OF_WEEK_OPTIONS)}
            selected={`${weekday}`}
            onChange={(value) => choose(position, Number(value))}
            style={styles.wheel}
          />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', gap: wx(8), padding: wx(16) },
  wheel: { ...gStyles.text.regular16, flex: 1, minHeight: 44 },
});
