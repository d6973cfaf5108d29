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
  /** Came with the request, so that it can be taken out and put back whatever is on it. */
  isRequested: boolean;
  onPress: () => void;
}

/** A day on which a space can be asked for, or can't. */
export const RequestDay = (props: RequestDayProps) => {
  const { day, mark, isOffered, isPast, isSelected, isRequested, onPress } = props;
  const { primary } = useCondoColors();
  const isBooked = mark && !isPast;
  const look = () => {
    if (isSelected) return [styles.round, { backgroundColor: primary }];
    if (isBooked) return [styles.round, { backgroundColor: color.outline.dotted }];
    return isOffered ? styles.round : styles.closed;
  };
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={isSelected}
      aria-label={nameDay(day, mark?.label)}
      disabled={!isSelected && !isRequested && (!isOffered || Boolean(mark))}
      onPress={onPress}
      style={styles.cell}
    >
      <View style={[styles.disc, look()]}>
        <PvText
          title={`${Number(day.slice(-2))}`}
          style={[
            gStyles.text.regular14,
            !isOffered && !isBooked && styles.faint,
            isSelected && { color: getToneOn(primary) },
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
