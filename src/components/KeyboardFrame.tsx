import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { KeyboardPlace } from '~/platform/keyboard';
import { color, wx } from '~/theme';

/** Dims the screen behind a dialog and keeps the dialog in the middle of what the keyboard leaves free. */
export const KeyboardFrame = ({ children }: { children: ReactNode }) => (
  <KeyboardPlace style={styles.frame}>{children}</KeyboardPlace>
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
