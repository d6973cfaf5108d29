/*
 * Draws one free locker as a radio row with its door number, and beside it a button for the map of
 * its floor. Whether it is selected is decided by the parent; the row only reports its id when
 * pressed.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor } from '~/core/colors';
import type { VecosLockerSearchItemFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { MapButton } from './MapButton';

interface AvailableLockerProps {
  locker: VecosLockerSearchItemFragment;
  index: number;
  isSelected: boolean;
  /**
   * It takes the id, so one stable callback can serve the whole list and memo can skip rows whose
   * props are unchanged.
   */
  onPress: (lockerId: string) => void;
}

const testId = 'vecos-api-search-name';

/** A free locker among those that were found. */
export const AvailableLocker = memo(function AvailableLocker({
  locker,
  index,
  isSelected,
  onPress,
}: AvailableLockerProps) {
  const { primary } = useCondoColors();
  const { Id, FullDoorNumber, LockerBank } = locker;
  // The map button is a sibling of the touchable, not a child, so that opening the map does not
  // also select the locker.
  return (
    <View style={[styles.row, isSelected && { backgroundColor: applySolidOpacityColor(primary) }]}>
      <PvTouchable
        role="radio"
        aria-checked={isSelected}
        testID={`${testId}-btn-${index}`}
        onPress={() => onPress(Id)}
        style={styles.locker}
      >
        <View style={styles.mark}>{isSelected && <PvImage name="tickWhite" size={wx(24)} color="primary" />}</View>
        <PvText title={FullDoorNumber ?? ''} testID={`${testId}-txt-${index}`} style={gStyles.text.regular16} />
      </PvTouchable>
      <MapButton floor={LockerBank?.Section?.floor} testID={`${testId}-map-${index}`} />
    </View>
  );
});

/**
 * The mark keeps its width without a tick, so the door number does not shift when the row is
 * selected.
 */
const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', paddingRight: wx(16) },
  locker: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 52, paddingLeft: wx(16) },
  mark: { width: wx(30), height: wx(30), alignItems: 'center', justifyContent: 'center' },
});
