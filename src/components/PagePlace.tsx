import { View } from 'react-native';
import { KeyboardPlace } from '~/platform/keyboard';
import { IS_ANDROID } from '~/theme';

/** The place of a page of the web. An iPhone's page makes way for the keyboard by itself, Android's would lie under it. */
export const PagePlace = IS_ANDROID ? KeyboardPlace : View;
