import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { readDate } from '~/core/dates';
import { color, gStyles, shadow, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import type { CalendarDay, DayState } from './calendarDays';

export interface DayLook {
  dotStyle?: StyleProp<ViewStyle>;
  selectedDayStyle?: StyleProp<ViewStyle>;
  toDayStyle?: StyleProp<ViewStyle>;
  /** Of the numbers of days before today. */
  pastDayLabelStyle?: StyleProp<TextStyle>;
  /** Draws the dot of a marked day. */
  customDotComponent?: (color: string) => ReactNode;
}

export interface DayCellProps extends DayLook {
  date: CalendarDay;
  state: DayState;
  isSelected?: boolean;
  disabled?: boolean;
  /** There is something on the day. */
  isMarked?: boolean;
  dotColor?: string;
  /** What is on the day, read out after the date. */
  markLabel?: string;
  onPress: (date: CalendarDay) => void;
  /** The whole date, unless told otherwise. */
  'aria-label'?: string;
}

/** The whole date, and what is on it. */
export const nameDay = (dateString: string, mark?: string) =>
  [readDate(dateString).format(t('DATE_FORMAT_FULL')), mark].filter(Boolean).join(', ');

/** A day in a column of a calendar. */
export const DayCell = ({
  date,
  state,
  isSelected,
  disabled,
  isMarked,
  dotColor,
  markLabel,
  onPress,
  ...look
}: DayCellProps) => {
  const { primary } = useCondoColors();
  const isFaint = disabled || state === 'outside';
  const shownDot = dotColor ?? (isSelected ? getToneOn(primary) : primary);
  return (
    <PvTouchable
      aria-label={look['aria-label'] ?? nameDay(date.dateString, markLabel)}
      role="radio"
      aria-checked={Boolean(isSelected)}
      disabled={disabled}
      onPress={() => onPress(date)}
      style={styles.cell}
    >
      <View
        style={[
          styles.disc,
          state === 'today' && [customToday, look.toDayStyle],
          isSelected && [{ backgroundColor: primary }, look.selectedDayStyle],
        ]}
      >
        <PvText
          title={`${date.day}`}
          style={[
            gStyles.text.regular14,
            state === 'past' && look.pastDayLabelStyle,
            isFaint && styles.faint,
            isSelected && { color: getToneOn(primary) },
          ]}
        />
        {isMarked &&
          (look.customDotComponent?.(shownDot) ?? (
            <View style={[styles.dot, { backgroundColor: shownDot }, look.dotStyle]} />
          ))}
      </View>
    </PvTouchable>
  );
};

/** How calendars show today. */
export const customToday: ViewStyle = {
  borderRadius: 100,
  backgroundColor: color.background.white,
  ...shadow({ color: '#000000', offset: [0, 0], opacity: 0.4, radius: wx(4), elevation: wx(4) }),
};

const styles = StyleSheet.create({
  cell: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disc: { width: wx(40), height: wx(40), borderRadius: wx(20), alignItems: 'center', justifyContent: 'center' },
  faint: { color: color.text.lightGray },
  dot: { position: 'absolute', bottom: wx(4), width: wx(4), height: wx(4), borderRadius: wx(2) },
});
