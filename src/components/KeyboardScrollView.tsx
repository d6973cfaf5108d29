import { KeyboardAvoidingView, ScrollView, type ScrollViewProps } from 'react-native';
import { gStyles, IS_ANDROID, IS_IOS } from '~/theme';

/** Keeps the focused field above the keyboard; a press on a control counts while the keyboard is open. */
export const KeyboardScrollView = (props: ScrollViewProps) => (
  <KeyboardAvoidingView style={gStyles.utils.flex1} behavior="padding" enabled={IS_ANDROID}>
    <ScrollView automaticallyAdjustKeyboardInsets={IS_IOS} keyboardShouldPersistTaps="handled" {...props} />
  </KeyboardAvoidingView>
);
