import type { ReactNode } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';

/** How far something has been moved from its place, in points, and then made larger about its middle. */
export interface Place {
  x: number;
  y: number;
  scale: number;
}

/** Functions marked 'worklet' can read and change it too, on the phone's animation thread. */
export interface MotionValue<Value> {
  get(): Value;
  set(value: Value): void;
}

export interface MovingViewProps {
  place: MotionValue<Place>;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
}
