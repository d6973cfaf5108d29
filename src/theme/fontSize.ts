import type { WindowSize } from './scaling';
import { vw } from './window';

const stepOf = (length: number, full: number, reduced: number) => {
  if (length >= full) return 1;
  return length >= reduced ? 0.875 : 0.75;
};

/** Font sizes step with the window's width class; they don't pass through `wx`. */
export const fontSizesFor = ({ width, height }: WindowSize) => {
  const RATIO_X = stepOf(width, 375, 320);
  const em = (factor: number) => 16 * RATIO_X * factor;
  return {
    RATIO_X,
    RATIO_Y: stepOf(height, 568, 480),
    DEVICE_WIDTH: width,
    DEVICE_HEIGHT: height,
    em,
    UNIT: em(1),
    PADDING: em(1.25),
    FONT_SIZE_TINY: em(0.375),
    FONT_SIZE_XSMALL: em(0.625),
    FONT_SIZE_11: em(0.6875),
    FONT_SIZE_SMALLER: em(0.75),
    FONT_SIZE_SMALL: em(0.875),
    FONT_SIZE_XNORMAL: em(0.9375),
    FONT_SIZE: em(1),
    FONT_SIZE_XMEDIUM: em(1.0625),
    FONT_SIZE_MEDIUM: em(1.125),
    FONT_SIZE_BIG: em(1.25),
    FONT_SIZE_BIGGER: em(1.5),
    FONT_SIZE_LARGE: em(2.2),
    FONT_SIZE_XL: em(2.625),
    FONT_SIZE_XXL: em(3),
  };
};

export const fontSize = fontSizesFor(vw);
