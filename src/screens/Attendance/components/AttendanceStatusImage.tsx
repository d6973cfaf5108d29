import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { applySolidOpacityColor } from '~/core/colors';
import { color, wx } from '~/theme';
import { getAttendanceImage } from '../attendanceRules';
import type { DayStatus } from '../attendanceTypes';
import { useSharedAttendance } from '../Context/sharedAttendance';

interface AttendanceStatusImageProps {
  attendance?: DayStatus;
  /** Several days can be chosen: shows whether this one is. */
  isMultiMode?: boolean;
  isSelected?: boolean;
  locked?: boolean;
  /** Comes from another system. */
  synced?: boolean;
  /** Nobody works on the day. */
  isEmpty?: boolean;
  /** The building is nearly full, or full. */
  topIndicator?: 'warning' | 'error';
  containerStyle?: StyleProp<ViewStyle>;
}

const tones = { warning: color.status.yellow, error: color.status.red };

const Emojis = ({ keys }: { keys: readonly (string | null)[] }) => {
  if (keys.length < 2)
    return (
      <Text allowFontScaling={false} style={styles.emoji}>
        {keys[0]}
      </Text>
    );
  return (
    <>
      <Text allowFontScaling={false} style={[styles.half, styles.morning]}>
        {keys[0]}
      </Text>
      <Text allowFontScaling={false} style={[styles.half, styles.afternoon]}>
        {keys[1]}
      </Text>
    </>
  );
};

/** A picture of where somebody is on a day, or on its halves. It says nothing to screen readers. */
export const AttendanceStatusImage = ({
  attendance,
  isMultiMode = false,
  isSelected = false,
  locked = false,
  synced = false,
  isEmpty = false,
  topIndicator,
  containerStyle,
}: AttendanceStatusImageProps) => {
  const { keys, background } = getAttendanceImage(attendance, useSharedAttendance('entityStatusList'));
  const hasEmoji = keys.some(Boolean);
  const mark = (synced && 'sync_bordered') || (locked && 'lock_bordered');
  return (
    <View style={[styles.frame, containerStyle]} aria-hidden>
      {isEmpty ? (
        <View style={styles.empty} />
      ) : (
        <>
          <PvImage name={background} size={wx(40)} color={hasEmoji ? color.lightGray : color.text.secondary} />
          <View style={styles.emojis}>
            <Emojis keys={keys} />
          </View>
        </>
      )}
      {mark && (
        <View style={styles.mark}>
          <PvImage name={mark} size={wx(12)} />
        </View>
      )}
      {!mark && isMultiMode && (
        <View style={styles.mark}>{isSelected && <PvImage name="radioOn" size={wx(14)} color="primary" />}</View>
      )}
      {topIndicator && (
        <View style={[styles.indicator, { backgroundColor: applySolidOpacityColor(tones[topIndicator], 40) }]} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { width: wx(40), height: wx(40) },
  empty: { flex: 1, margin: wx(2), borderRadius: wx(10), backgroundColor: color.lightGray },
  emojis: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: wx(20) },
  half: { position: 'absolute', fontSize: wx(13) },
  morning: { top: wx(5), left: wx(5) },
  afternoon: { right: wx(5), bottom: wx(5) },
  mark: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: wx(16),
    height: wx(16),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  indicator: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: wx(12),
    height: wx(12),
    borderWidth: 2,
    borderColor: color.background.white,
    borderRadius: wx(6),
  },
});
