import { type ComponentProps, createElement } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { noteTouch } from '../modals';

export const GestureRoot = (props: ComponentProps<typeof GestureHandlerRootView>) =>
  createElement(GestureHandlerRootView, { ...props, onTouchStart: noteTouch });
