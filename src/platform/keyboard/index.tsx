import type { Ref } from 'react';
import { Keyboard } from 'react-native';
import {
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
import type { KeyboardPlaceProps, KeyboardScrollViewProps, KeyboardSize } from './types';

export { KeyboardProvider } from 'react-native-keyboard-controller';
export type { KeyboardSize } from './types';

/** Between the field in use and the keyboard: room for what is told under the field. */
const margin = 40;

/** Keeps the field in use above the keyboard, in modals too; a press on a control counts while the keyboard is open. */
export const KeyboardScrollView = ({ ref, ...props }: KeyboardScrollViewProps) => (
  <KeyboardAwareScrollView
    ref={ref as Ref<KeyboardAwareScrollViewRef>} // a scroll view that can do more
    bottomOffset={margin}
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);

/** What the keyboard leaves free of its place. */
export const KeyboardPlace = (props: KeyboardPlaceProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);

/** Where the open keyboard lies; nothing while there is none. */
export const getKeyboardSize = (): KeyboardSize | undefined => Keyboard.metrics() ?? undefined;
