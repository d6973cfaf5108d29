import { G } from 'react-native-svg';
import { SvgCss } from 'react-native-svg/css';
import type { PressableShapeProps } from './types';

/** A part of a vector drawing that is a button. */
export const PressableShape = ({ 'aria-label': label, 'aria-selected': selected, ...shape }: PressableShapeProps) => (
  <G {...shape} accessible accessibilityRole="button" accessibilityLabel={label} accessibilityState={{ selected }} />
);

/** Draws an SVG document over its whole parent. */
export const VectorDocument = ({ text }: { text: string }) => <SvgCss xml={text} width="100%" height="100%" />;
