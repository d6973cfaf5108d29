import type { ReactNode, Ref } from 'react';
import type { ScrollViewInstance, ScrollViewProps, StyleProp, ViewStyle } from 'react-native';

export interface KeyboardScrollViewProps extends ScrollViewProps {
  ref?: Ref<ScrollViewInstance>;
}

export interface KeyboardPlaceProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** In points of the window. */
export interface KeyboardSize {
  height: number;
  screenY: number;
}
