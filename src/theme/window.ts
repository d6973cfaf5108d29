import { Dimensions, Platform } from 'react-native';

export const IS_IOS = Platform.OS === 'ios';
export const IS_ANDROID = Platform.OS === 'android';

/** The window when the application started. A part that must follow the window uses `useWindowDimensions`. */
const { width, height } = Dimensions.get('window');
// Everything is drawn for an upright phone: one that starts on its side gets the sizes that it has upright.
export const vw = { width: Math.min(width, height), height: Math.max(width, height) };

/** For `Animated`: the browser has no animation engine of its own to hand the work to. */
export const useNativeDriver = IS_IOS || IS_ANDROID;
