import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo, useCondoColors } from '~/core/buildings';
import { applyOpacityColor, applySolidOpacityColor, getTextColor, getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { getWeekDay, isDayLocked } from '../attendanceRules';
import type { MarkedDay } from '../attendanceTypes';
import { useSharedAttendance } from '../Context/sharedAttendance';
import { getDayLabel } from '../dayLabel';
import { AttendanceStatusImage } from './AttendanceStatusImage';

export interface AttendanceCalendarDayProps {
  /** "YYYY-MM-DD" */
  day: string;
  today: string;
  /** Unknown while it is being loaded. */
  marking?: MarkedDay;
  isSelected?: boolean;
  /** Several days can be chosen. */
  isMultiple?: boolean;
  /** Belongs to the month before or after the shown one. */
  isOutside?: boolean;
  /** Only the weekday counts. */
  disableNumbers?: boolean;
  /** Days on which nobody works can't be chosen. */
  disableNotWorked?: boolean;
  /** Says nothing of how full the building is. */
  disableTopIndicator?: boolean;
  onPress: (day: string) => void;
}

const restDays = ['undeclared', 'no_working_day'];

/** A day with what the user has declared. It is drawn again only when something of its own changes. */
export const AttendanceCalendarDay = memo(function AttendanceCalendarDay({
  day,
  today,
  marking,
  isSelected = false,
  isMultiple = false,
  isOutside = false,
  disableNumbers = false,
  disableNotWorked = false,
  disableTopIndicator = false,
  onPress,
}: AttendanceCalendarDayProps) {
  const { workingDays } = useCondo();
  const { primary } = useCondoColors();
  const config = useSharedAttendance('config');
  const statusList = useSharedAttendance('entityStatusList');

  const isToday = day === today && !disableNumbers;
  // A typical week has no dates that could be locked.
  const isLocked = !disableNumbers && (marking?.isSynced || isDayLocked(day, config));
  const isWorked =
    workingDays.length === 0 || workingDays.includes(getWeekDay(day)) || !restDays.includes(marking?.fullday ?? '');
  const isFilled = isSelected && !isMultiple;
  const fill = isMultiple ? applyOpacityColor(primary, isSelected ? 30 : 5) : primary;
  const topIndicator = (marking?.showWarning && 'warning') || (marking?.showBlocked && 'error') || undefined;

  return (
    <PvTouchable
      role={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={isSelected}
      aria-label={getDayLabel({ day, marking, statusList, isLocked, isWeekday: disableNumbers })}
      disabled={(isMultiple && isLocked) || (!isWorked && disableNotWorked)}
      onPress={() => onPress(day)}
      style={[styles.cell, (isSelected || isMultiple) && { backgroundColor: fill }]}
    >
      {!disableNumbers && (
        <View style={[styles.disc, isToday && { backgroundColor: applySolidOpacityColor(primary) }]}>
          <PvText
            title={`${Number(day.slice(-2))}`}
            maxFontSizeMultiplier={1.4} // both digits fit in the disc
            style={[
              styles.number,
              isFilled && { color: getToneOn(primary) },
              isToday && { color: getTextColor(primary) },
              (isOutside || !isWorked) && !isSelected && !isToday && gStyles.utils.halfOpacity,
            ]}
          />
        </View>
      )}
      {marking ? (
        <AttendanceStatusImage
          attendance={marking}
          isEmpty={!isWorked}
          isMultiMode={isMultiple}
          isSelected={isSelected}
          locked={isLocked}
          synced={marking.isSynced}
          topIndicator={disableTopIndicator ? undefined : topIndicator}
          containerStyle={[
            isFilled && isWorked && styles.picture,
            !disableNumbers && day < today && !isSelected && gStyles.utils.halfOpacity,
          ]}
        />
      ) : (
        <View style={styles.unknown} />
      )}
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  cell: {
    flexGrow: 1, // not `flex`, which on phones would let the day be lower than what it holds
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(2),
    minHeight: 44,
    margin: 1,
    paddingVertical: wx(4),
    borderRadius: wx(10),
  },
  disc: { alignItems: 'center', justifyContent: 'center', width: wx(22), height: wx(22), borderRadius: wx(11) },
  number: gStyles.text.regular12,
  picture: { borderRadius: wx(20), backgroundColor: color.background.white },
  unknown: {
    width: wx(36),
    height: wx(36),
    margin: wx(2),
    borderRadius: wx(18),
    backgroundColor: color.lightGray,
  },
});
