import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type Direction = 'up' | 'down' | 'left' | 'right';

/** In points since the movement began, and in points a second. */
export interface PanMove {
  translationX: number;
  translationY: number;
  velocityX: number;
  velocityY: number;
}

/** `scale` counts from the gesture's beginning; the focal point lies in the area. */
export interface PinchMove {
  scale: number;
  focalX: number;
  focalY: number;
}

/** Functions marked 'worklet' run on the phone's animation thread. */
export interface Gesture<Move> {
  onStart?: (move: Move) => void;
  onMove?: (move: Move) => void;
  onEnd?: (move: Move) => void;
}

export interface Pan extends Gesture<PanMove> {
  /** Movements that begin another way are left to what scrolls in the area or around it; without these, all are taken. */
  directions?: readonly Direction[];
  /** Leaves the mouse to the texts in the area, which it can mark. */
  isTouchOnly?: boolean;
}

export interface GestureAreaProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** One finger, or the mouse with its button held. */
  pan?: Pan;
  /** Two fingers; in a browser also the wheel, whose every turn is a gesture of its own. */
  pinch?: Gesture<PinchMove>;
  /** The wheel where there is nothing to pinch: how far it was turned, in points, positive towards the end of a page. */
  onWheel?: (distance: number) => void;
}
