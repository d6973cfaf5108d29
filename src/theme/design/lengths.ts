import { wx } from '../scaling';

/** A length by its token, or as a number of steps of 4 design points. */
const scale =
  <Key extends string>(points: Record<Key, number>) =>
  (length: Key | number) =>
    wx(typeof length === 'number' ? 4 * length : points[length]);

const sizes = { thin: 1, unit: 4, xs: 16, s: 20, m: 24, 'icon-m': 24, 'icon-l': 32, xl: 56, '5xl': 120 };
const spaces = { thin: 1, unit: 4, '2xs': 8, xs: 12, s: 16, m: 24, '2xl': 48 };
const radii = { s: 4, m: 8, l: 12, xl: 24 };
const fontSizes = { '2xs': 10, xs: 12, m: 16, l: 18, xl: 20, '4xl': 40 };
const lineHeights = { '2xs': 12, xs: 16, m: 22, l: 24, xl: 28, '4xl': 48 };

export type SizeToken = keyof typeof sizes;
export type SpaceToken = keyof typeof spaces;
export type FontSizeToken = keyof typeof fontSizes;

export const size = scale(sizes);
export const space = scale(spaces);
export const radius = scale(radii);
export const fontSize = scale(fontSizes);
export const lineHeight = scale(lineHeights);
