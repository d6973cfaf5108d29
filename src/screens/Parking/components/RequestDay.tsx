import { StyleSheet, View } from 'react-native';
import type { CalendarMarkedDay } from '~/components/PvCalendar';
import { nameDay } from '~/components/PvCalendar';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { DayDot } from './DayDot';

interface RequestDayProps {
  day: string;
  /** There is a booking on the day already. */
  mark?: CalendarMarkedDay;
  isOffered: boolean;
  isPast: boolean;
  isSelected: boolean;
  onPress: () => void;
}

/** A day on which a space can be asked for, or can't. */
export const RequestDay = ({ day, mark, isOffered, isPast, isSelected, onPress }: RequestDayProps) => {
  const { primary } = useCondoColors();
  const isBooked = mark && !isPast;
  const look = () => {
    if (isBooked) return [styles.round, { backgroundColor: color.outline.dotted }];
    if (isSelected) return [styles.round, { backgroundColor: primary }];
    return isOffered ? styles.round : styles.closed;
  };
  const isChosen = isSelected && !mark;
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={isChosen}
      aria-label={nameDay(day, mark?.label)}
      disabled={!isChosen && (!isOffered || Boolean(mark))}
      onPress={onPress}
      style={styles.cell}
    >
      <View style={[styles.disc, look()]}>
        <PvText
          title={`${Number(day.slice(-2))}`}
          style={[
            gStyles.text.regular14,
            !isOffered && !isBooked && styles.faint,
            isChosen && { color: getToneOn(primary) },
          ]}
        />
        {mark?.dotColor && <DayDot tone={mark.dotColor} />}
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  cell: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disc: { width: wx(40), height: wx(40), alignItems: 'center', justifyContent: 'center' },
  round: { borderRadius: wx(20) },
  closed: { backgroundColor: color.background.gray },
  faint: { color: color.text.secondary },
});
