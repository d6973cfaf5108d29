import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { color, fontSize, wx } from '~/theme';
import { PvText } from './PvText';

interface FieldFrameProps {
  ref?: Ref<ViewInstance>;
  error?: string;
  children: ReactNode;
}

/** Tells what is wrong under a control that has no place of its own for it. */
export const FieldFrame = ({ ref, error, children }: FieldFrameProps) => (
  <View ref={ref}>
    {children}
    {error ? <PvText title={error} role="alert" style={styles.error} /> : null}
  </View>
);

const styles = StyleSheet.create({
  error: { paddingHorizontal: wx(16), fontSize: fontSize.FONT_SIZE_SMALLER, color: color.status.red },
});
