import { BackHandler } from 'react-native';
import type { Screens } from './types';

/** Lets the back key close screens; what it answers is to be called whenever their number has changed. */
export const followBackKey = ({ getDepth, goBack }: Screens) => {
  BackHandler.addEventListener('hardwareBackPress', () => {
    if (getDepth() === 0) return false;
    goBack();
    return true;
  });
  return () => {};
};
