import { createElement } from 'react';
import { View, type ViewProps } from 'react-native';

/**
 * When a mouse moves from one view that takes presses to another, a browser asks those around both whether it swipes, but
 * passes over the outermost. So that is this one, which nobody swipes.
 */
export const GestureRoot = (props: ViewProps) =>
  createElement(View, { ...props, onStartShouldSetResponder: () => false });
