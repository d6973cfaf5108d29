import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { wx } from './scaling';
import { vw } from './window';

/** The longer side of the iPhones that have a home indicator instead of a button, for those that don't say it yet. */
const tallSides = [693, 780, 812, 844, 852, 874, 896, 912, 926, 932, 956];

const hasIndicator = () =>
  initialWindowMetrics ? initialWindowMetrics.insets.bottom > 0 : tallSides.includes(vw.height);

export const isIphoneX = () => Platform.OS === 'ios' && !Platform.isPad && !Platform.isTV && hasIndicator();

export const ifIphoneX = <A, B>(whenTall: A, otherwise: B) => (isIphoneX() ? whenTall : otherwise);

/** The room of the home indicator. */
export const IPHONE_X_BASEL = ifIphoneX(wx(30), 0);
/** A negative margin with which a scrolling container takes that room back. */
export const IPHONE_X_NO_BASEL = ifIphoneX(wx(-30), 0);
