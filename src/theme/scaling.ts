import { Platform } from 'react-native';
import { vw } from './window';

export interface WindowSize {
  width: number;
  height: number;
}

/** Sizes are designed for a window of 375 by 667 points. */
export const scaleWidth = (window: WindowSize, points: number) => Math.round(window.width * (points / 375));

export const scaleHeight = (window: WindowSize, os: typeof Platform.OS, points: number) => {
  if (os === 'ios') return window.height * (points / 667);
  if (os === 'android') return (window.height - 15) * (points / 667);
  return points;
};

export const wx = (points: number) => scaleWidth(vw, points);
export const hx = (points: number) => scaleHeight(vw, Platform.OS, points);
