import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IPHONE_X_BASEL } from './iphoneX';
import { IS_IOS } from './window';

/** The room of the phone's own bar at the bottom of the window, over which modals are drawn too. */
export const useBottomInset = () => {
  const { bottom } = useSafeAreaInsets();
  return IS_IOS ? IPHONE_X_BASEL : bottom;
};
