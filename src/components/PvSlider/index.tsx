import { type RefObject, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { color, wx } from '~/theme';
import { Handle } from './Handle';
import { clamp, getBounds, getColor, getPercentage, roundNumber } from './sliderRules';

interface PvSliderProps {
  /** The name of what is set, or of each of two values. */
  'aria-label': string | readonly string[];
  /** One value, or a low and a high one. */
  interval?: readonly number[];
  min: number;
  max: number;
  step?: number;
  circleSize: number;
  barSize: number;
  /** One colour, or that of the filled and that of the free part. */
  barColor?: string | readonly string[];
  /** One colour, or that of each handle. */
  circleColor?: string | readonly string[];
  isDisabled?: boolean;
  /** What scrolls around the slider: it stands still while a handle is moved. */
  scrollViewRef?: RefObject<{ setNativeProps?: (props: { scrollEnabled: boolean }) => void } | null>;
  onChange?: (interval: number[]) => void;
  /** Told instead of `onChange` when a handle is let go. */
  onReleaseChange?: (interval: number[]) => void;
}

export const PvSlider = ({
  interval = [],
  min,
  max,
  step = 1,
  circleSize,
  barSize,
  barColor,
  circleColor,
  isDisabled,
  scrollViewRef,
  onChange,
  onReleaseChange,
  'aria-label': label,
}: PvSliderProps) => {
  const { primary } = useCondoColors();
  const [barWidth, setBarWidth] = useState(0);
  const [values, setValues] = useState<readonly number[]>(interval);
  const given = interval.join();
  useEffect(() => setValues(given ? given.split(',').map(Number) : []), [given]);
  if (interval.length === 0) return null;

  const range = { min, max };
  const travel = Math.max(barWidth - circleSize, 0);
  const percentages = values.map((value) => getPercentage(clamp(roundNumber(value, step), range), range));
  const [from, to] = percentages.length > 1 ? percentages : [0, percentages[0]];

  const move = (handle: number) => (position: number, isReleased: boolean) => {
    const value = clamp(roundNumber(clamp(position, getBounds(values, handle, range)), step), range);
    const hasChanged = value !== values[handle];
    if (!hasChanged && !isReleased) return;
    const next = values.map((current, index) => (index === handle ? value : current));
    setValues(next);
    const tell = (isReleased && onReleaseChange) || onChange;
    tell?.(next);
  };

  return (
    <View style={[styles.slider, { paddingVertical: wx(circleSize / 2) }, isDisabled && styles.disabled]}>
      <View
        onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
        style={[styles.bar, { height: barSize, backgroundColor: getColor(barColor, 1) ?? color.mainBackground }]}
      >
        <View
          style={[
            styles.fill,
            { left: `${from ?? 0}%`, right: `${100 - (to ?? 0)}%` },
            { backgroundColor: getColor(barColor, 0) ?? primary },
          ]}
        />
      </View>
      {values.slice(0, 2).map((value, handle) => (
        <Handle
          key={handle}
          label={typeof label === 'string' ? label : label[handle]}
          value={value}
          // Of two at the upper end, only the lower one can be moved away.
          isOnTop={handle === 0 && value > (min + max) / 2}
          bounds={getBounds(values, handle, range)}
          step={step}
          left={(travel * (percentages[handle] ?? 0)) / 100}
          valuePerPoint={travel ? (max - min) / travel : 0}
          size={circleSize}
          fill={getColor(circleColor, handle) ?? color.background.white}
          isDisabled={isDisabled}
          onDrag={(isDragging) => scrollViewRef?.current?.setNativeProps?.({ scrollEnabled: !isDragging })}
          onMove={move(handle)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  slider: { alignSelf: 'stretch', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  bar: { overflow: 'hidden', borderWidth: 1, borderColor: color.cardBorder, borderRadius: 10 },
  fill: { position: 'absolute', top: 0, bottom: 0 },
});
