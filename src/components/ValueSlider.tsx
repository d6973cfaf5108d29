import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { gStyles } from '~/theme';
import { PvSlider } from './PvSlider';

export interface ValueSliderProps extends Pick<ComponentProps<typeof PvSlider>, 'step' | 'barColor' | 'scrollViewRef'> {
  label: string;
  /** While it isn't known, there is no slider. */
  value?: number;
  min?: number;
  max?: number;
  onMove: (value: number) => void;
  /** Told after `onMove` when the handle is let go. */
  onRelease?: (value: number) => void;
}

/** Sets one value, in percent unless it has bounds of its own. It takes the free width of its row. */
export const ValueSlider = ({ label, value, min = 0, max = 100, onMove, onRelease, ...others }: ValueSliderProps) => (
  <View style={gStyles.utils.flex1}>
    <PvSlider
      {...others}
      aria-label={label}
      interval={value === undefined ? [] : [value]}
      min={min}
      max={max}
      circleSize={28}
      barSize={6}
      onChange={([moved = min]) => onMove(moved)}
      onReleaseChange={([released = min]) => {
        onMove(released);
        onRelease?.(released);
      }}
    />
  </View>
);
