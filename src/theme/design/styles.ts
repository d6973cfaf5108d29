import type { TextStyle } from 'react-native';
import { font } from '../font';
import { type Side, spaceOn } from '../sides';
import { type ColorToken, themeColor } from './colors';
import { type FontSizeToken, fontSize, lineHeight, type SpaceToken, space } from './lengths';

const faces = {
  normal: font.main.regular,
  medium: font.main.medium,
  bold: font.main.bold,
  italic: font.main.italic,
};
export type FontWeight = keyof typeof faces;

/** The whole style of a text. */
export const setFont = (
  size: FontSizeToken,
  color: ColorToken | (string & {}) = 'text',
  weight: FontWeight = 'normal',
): TextStyle => ({
  fontFamily: faces[weight],
  fontSize: fontSize(size),
  lineHeight: lineHeight(size),
  color: themeColor(color),
});

/** A padding or margin, all around or on one side: `getLayout('xs', 'p', 'v')`. */
export const getLayout = (length: SpaceToken | number, kind: 'p' | 'm', side: Side = '') =>
  spaceOn(kind, side, space(length));
