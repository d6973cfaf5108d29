import { useRef, useState } from 'react';
import { type KeyDownEvent, PanResponder, Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, IS_IOS } from '~/theme';
import { getKeyStep, type Range } from './sliderRules';

interface HandleProps {
  label?: string;
  isOnTop: boolean;
  value: number;
  bounds: Range;
  step: number;
  left: number;
  /** The value that a point of the way is worth. */
  valuePerPoint: number;
  size: number;
  fill: string;
  isDisabled?: boolean;
  onDrag: (isDragging: boolean) => void;
  onMove: (value: number, isReleased: boolean) => void;
}

// Phones let only this older role be moved by a step, and it must be the only one.
const role = Platform.OS === 'web' ? ({ role: 'slider' } as const) : ({ accessibilityRole: 'adjustable' } as const);

// A browser would scroll the page with the same finger.
const still = { touchAction: 'none', cursor: 'pointer' } as ViewStyle;

/** Follows the finger until it is lifted; keys and screen readers move it by a step. */
export const Handle = (props: HandleProps) => {
  const { value, bounds, step, left, size, fill, isDisabled, onMove } = props;
  const latest = useRef(props);
  latest.current = props;
  const start = useRef(value);
  const hasMoved = useRef(false);

  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      // At the touch, not at its first movement: a fast mouse may have reached the other handle by then.
      onStartShouldSetPanResponder: () => !latest.current.isDisabled,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant() {
        start.current = latest.current.value;
        hasMoved.current = false;
        latest.current.onDrag(true);
      },
      onPanResponderMove(_, { dx }) {
        hasMoved.current = true;
        latest.current.onMove(start.current + dx * latest.current.valuePerPoint, false);
      },
      onPanResponderRelease(_, { dx }) {
        latest.current.onDrag(false);
        if (hasMoved.current) latest.current.onMove(start.current + dx * latest.current.valuePerPoint, true);
      },
      onPanResponderTerminate: () => latest.current.onDrag(false),
    }),
  );

  const around = Math.max((44 - size) / 2, 0); // a small handle can be grasped beside it
  const stepBy = (steps: number) => onMove(value + steps * getKeyStep(step), true);
  const onKeyDown = ({ nativeEvent: { key } }: KeyDownEvent) => {
    if (key === 'ArrowRight' || key === 'ArrowUp') stepBy(1);
    if (key === 'ArrowLeft' || key === 'ArrowDown') stepBy(-1);
  };

  return (
    <View
      {...panHandlers}
      {...role}
      aria-label={props.label}
      accessible
      tabIndex={isDisabled ? -1 : 0}
      aria-disabled={isDisabled}
      aria-valuenow={value}
      aria-valuemin={bounds.min}
      aria-valuemax={bounds.max}
      aria-valuetext={IS_IOS ? String(value) : undefined} // else it says a share, as if the scale began at 0
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => stepBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
      onKeyDown={isDisabled ? undefined : onKeyDown}
      style={[styles.area, still, { left: left - around, padding: around, zIndex: props.isOnTop ? 1 : 0 }]}
    >
      <View style={[styles.handle, { width: size, height: size, borderRadius: size / 2, backgroundColor: fill }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  area: { position: 'absolute' },
  handle: { borderWidth: 1, borderColor: color.cardBorder },
});
