import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondo, useCondoColors } from '~/core/buildings';
import { applyOpacityColor, applySolidOpacityColor } from '~/core/colors';
import { useGetUserAttendanceConfigCapacityQuery } from '~/graphql';
import { type AttendanceStatusEntry, useAttendanceCapacity } from '~/server/attendance';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useAttendanceContext } from '../Context/attendanceContext';
import { getSeats, type Seats } from '../seatRules';
import { AttendanceStatusImage } from './AttendanceStatusImage';

interface StatusOption extends Omit<AttendanceStatusEntry, 'label'> {
  /** In the user's language. */
  label: string;
  selected: boolean;
  /** The policy has no room for it. */
  disabled: boolean;
}

interface AttendanceUpdateStatusItemProps {
  item: StatusOption;
  /** The days have this status already. */
  isCurrent: boolean;
  dates: readonly string[];
  /** Of a typical week, for which no seats are counted. */
  simpleMode: boolean;
  onPress: () => void;
}

/** Of a status in a building: whether there is room on the days. */
const useSeats = ({ item, isCurrent, dates, simpleMode }: Omit<AttendanceUpdateStatusItemProps, 'onPress'>) => {
  const condo = useCondo(item.condoId);
  const condoId = condo.id ?? '';
  const isCounted = item.status === 'onSite' && !simpleMode;
  const isBySpace = isCounted && condo.capacityBy === 'space';
  const { buildingsOccupation } = useAttendanceContext();
  const capacity = useAttendanceCapacity(item.condoId, isCounted ? 'cache-and-network' : 'cache-only');
  const { data, error } = useGetUserAttendanceConfigCapacityQuery({
    variables: { condoId },
    skip: !isBySpace,
    fetchPolicy: 'cache-and-network',
  });
  if (!isCounted) return { isLoading: false };
  const seats = getSeats({
    dates,
    occupation: buildingsOccupation.find(({ _id }) => _id === condoId)?.attendanceOccupation,
    capacity,
    isBySpace,
    assignedSpace: error ? null : data?.getUserAttendanceConfigCapacity,
    isCurrent,
  });
  return { seats, isLoading: isBySpace && !data && !error };
};

const describeSeats = ({ spaceLabel, isSpaceMissing, isFull, isNearlyFull, free }: Seats, warning: number) => {
  const full = isFull && t(isSpaceMissing ? 'ATTENDANCE_CONFIG__NO_ASSIGNED_SPACE' : 'ATTENDANCE_FULL_CAPACITY');
  if (spaceLabel) return `${spaceLabel} - ${full || `${free} ${t(free > 1 ? 'SEATS' : 'SEAT')}`}`;
  return full || (isNearlyFull && t('ATTENDANCE__MORE_CAPACITY', { value: warning }));
};

const SeatLine = ({ seats, condoId }: { seats: Seats; condoId?: string }) => {
  const { overCapacityWarning } = useCondo(condoId);
  const text = describeSeats(seats, overCapacityWarning);
  if (!text) return null;
  const tone = (seats.isFull && 'red') || (seats.isNearlyFull && 'yellow') || 'green';
  const dotColor = applySolidOpacityColor(color.status[tone], seats.isBlocked ? 50 : 40);
  return (
    <View style={styles.seats}>
      <View style={[styles.dot, { backgroundColor: dotColor }]} />
      <PvText title={text} numberOfLines={2} style={[gStyles.text.gray12, gStyles.utils.flexShrink1]} />
    </View>
  );
};

/** A status that can be chosen, with the room that is left where it leads to a building. */
export const AttendanceUpdateStatusItem = ({ onPress, ...option }: AttendanceUpdateStatusItemProps) => {
  const { item } = option;
  const { primary } = useCondoColors();
  const { seats, isLoading } = useSeats(option);
  // What is chosen can always be taken back, and what the days already have can be chosen again.
  const isBlocked = !item.selected && !option.isCurrent && (item.disabled || Boolean(seats?.isBlocked));
  return (
    <PvTouchable
      role="radio"
      aria-checked={item.selected}
      disabled={isBlocked || isLoading}
      onPress={onPress}
      style={[
        styles.row,
        item.selected && { backgroundColor: applyOpacityColor(primary, 5) },
        isBlocked && gStyles.utils.halfOpacity,
      ]}
    >
      <AttendanceStatusImage attendance={{ fullday: item._id }} />
      <View style={gStyles.utils.flex1}>
        <PvText title={item.label} numberOfLines={2} bold={item.selected} style={gStyles.text.regular14} />
        {seats && <SeatLine seats={seats} condoId={item.condoId} />}
      </View>
      {item.selected && <PvImage name="tickWhite" size={wx(20)} color="primary" />}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: wx(56),
    paddingVertical: wx(6),
    paddingHorizontal: wx(16),
  },
  seats: { flexDirection: 'row', alignItems: 'center', gap: wx(4), marginTop: wx(2) },
  dot: gStyles.utils.dot8,
});
