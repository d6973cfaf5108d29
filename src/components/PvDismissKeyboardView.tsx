import { Keyboard, Platform, View, type ViewProps } from 'react-native';

// A browser does this by itself, and would take the press on a field inside for one beside it.
const dismissing =
  Platform.OS === 'web'
    ? undefined
    : { onStartShouldSetResponder: () => true, onResponderRelease: () => Keyboard.dismiss() };

/** A tap beside the controls closes the keyboard. */
export const PvDismissKeyboardView = (props: ViewProps) => <View {...dismissing} {...props} />;
