import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface KeyboardPlaceProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** In points of the window. */
export interface KeyboardSize {
  height: number;
  screenY: number;
}
