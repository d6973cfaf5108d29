import { border } from './border';
import { spacing } from './spacing';
import { text } from './text';
import { utils } from './utils';

export { color } from './color';
export { common } from './common';
export { noFocusRing } from './field';
export { font } from './font';
export { fontSize } from './fontSize';
export { IPHONE_X_BASEL, IPHONE_X_NO_BASEL, ifIphoneX, isIphoneX } from './iphoneX';
export { hx, wx } from './scaling';
export { shadow } from './shadow';
export { useBottomInset } from './useBottomInset';
export { IS_ANDROID, IS_IOS, useNativeDriver, vw } from './window';

export const gStyles = { ...spacing, border, text, utils };
