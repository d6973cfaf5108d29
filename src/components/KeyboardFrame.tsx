import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { color, wx } from '~/theme';

/** Dims the screen behind a dialog and keeps the dialog in the middle of what the keyboard leaves free. */
export const KeyboardFrame = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingView behavior="padding" style={styles.frame}>
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: wx(40),
    paddingVertical: wx(24),
    backgroundColor: color.blackAlpha,
  },
});
