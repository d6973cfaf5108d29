import { StatusBar } from 'react-native';
import { IPHONE_X_BASEL, wx } from '~/theme';

const StatusBarSpacing = StatusBar.currentHeight ?? 0;

/** Of the building's photo above the posts, in design points. */
export const ImageHeight = 250;
/** Of the top bar that slides in over them. */
const HeaderHight = 62;
/** Where the room below that bar begins. */
export const TOP_NAV_BAR_HEIGHT = wx(IPHONE_X_BASEL + HeaderHight + StatusBarSpacing / 2);
