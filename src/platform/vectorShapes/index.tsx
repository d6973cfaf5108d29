import { G, SvgXml } from 'react-native-svg';
import { SvgCss } from 'react-native-svg/css';
import type { PressableShapeProps } from './types';

/** A part of a vector drawing that is a button. */
export const PressableShape = ({ 'aria-label': label, 'aria-selected': selected, ...shape }: PressableShapeProps) => (
  <G {...shape} accessible accessibilityRole="button" accessibilityLabel={label} accessibilityState={{ selected }} />
);

const whole = { width: '100%', height: '100%' };

/** Draws an SVG document over its whole parent, with its style sheet if that can be read. */
export const VectorDocument = ({ text }: { text: string }) => (
  <SvgCss xml={text} fallback={<SvgXml xml={text} {...whole} />} {...whole} />
);
