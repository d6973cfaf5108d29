import { BackHandler } from 'react-native';
import type { Screens } from './types';

export { leaveCovers, useBackKey } from './covers';

/** For a screen that the Escape key of a browser leaves. */
export const useEscape = (_onEscape: () => void) => {};

/**
 * Lets the back key close screens: `follow` is to be called whenever their number has changed. What lies over them gets
 * the key from the phone itself.
 */
export const followBackKey = ({ goBack }: Screens) => {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', () => goBack());
  return { follow() {}, stop: remove };
};
