// A browser brings the field in use into sight by itself.
import { Fragment } from 'react';
import { ScrollView, View } from 'react-native';
import type { KeyboardPlaceProps, KeyboardScrollViewProps, KeyboardSize } from './types';

export type { KeyboardSize } from './types';

export const KeyboardProvider = Fragment;

export const KeyboardScrollView = (props: KeyboardScrollViewProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" {...props} />
);

export const KeyboardPlace = (props: KeyboardPlaceProps) => <View {...props} />;

export const getKeyboardSize = (): KeyboardSize | undefined => undefined;
