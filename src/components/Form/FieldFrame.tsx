import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, fontSize, wx } from '~/theme';
import { PvText } from '../PvText';

interface FieldFrameProps {
  error?: string;
  children: ReactNode;
}

/** Tells what is wrong under a control that has no place of its own for it. */
export const FieldFrame = ({ error, children }: FieldFrameProps) => (
  <View>
    {children}
    {error ? <PvText title={error} role="alert" style={styles.error} /> : null}
  </View>
);

const styles = StyleSheet.create({
  error: { paddingHorizontal: wx(16), fontSize: fontSize.FONT_SIZE_SMALLER, color: color.status.red },
});
