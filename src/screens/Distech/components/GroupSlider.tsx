/*
 * Wraps `PvSlider`, which works with a list of values, for callers that have a single percentage:
 * the value goes in as a list of one, and the first entry comes out, or 0 if there is none.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { PvSlider } from '~/components/PvSlider';
import { gStyles } from '~/theme';

export interface GroupSliderProps extends Pick<ComponentProps<typeof PvSlider>, 'scrollViewRef'> {
  label: string;
  value: number;
  onMove: (value: number) => void;
  onRelease: (value: number) => void;
}

/** Sets a group from 0 to 100 percent. */
export const GroupSlider = ({ label, value, scrollViewRef, onMove, onRelease }: GroupSliderProps) => (
  <View style={gStyles.utils.flex1}>
    <PvSlider
      aria-label={label}
      interval={[value]}
      min={0}
      max={100}
      circleSize={28}
      barSize={6}
      scrollViewRef={scrollViewRef}
      onChange={([moved = 0]) => onMove(moved)}
      onReleaseChange={([released = 0]) => {
        // The last position is also reported as a move, so the shown value and the one sent are
        // the same.
        onMove(released);
        onRelease(released);
      }}
    />
  </View>
);
