import { StatusBar } from 'react-native';
import { IS_IOS } from '~/theme';

/** Android keeps its status bar, or the screen would jump. */
export const hideStatusBar = (hidden: boolean) => {
  if (IS_IOS) StatusBar.setHidden(hidden);
};
