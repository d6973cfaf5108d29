import { Platform } from 'react-native';
import { wx } from './scaling';
import { vw } from './window';

/** The longer side of the iPhones that have a home indicator instead of a button. */
const tallSides = [780, 812, 844, 852, 874, 896, 926, 932, 956];

export const isIphoneX = () =>
  Platform.OS === 'ios' && !Platform.isPad && !Platform.isTV && tallSides.includes(vw.height);

export const ifIphoneX = <A, B>(whenTall: A, otherwise: B) => (isIphoneX() ? whenTall : otherwise);

/** The room of the home indicator. */
export const IPHONE_X_BASEL = ifIphoneX(wx(30), 0);
/** A negative margin with which a scrolling container takes that room back. */
export const IPHONE_X_NO_BASEL = ifIphoneX(wx(-30), 0);
