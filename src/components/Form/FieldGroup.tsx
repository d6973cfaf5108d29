import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';

/** The box around rows that belong together. */
export const FieldGroup = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, style]}>{children}</View>
);

const styles = StyleSheet.create({
  box: { ...gStyles.border.bordered, borderRadius: wx(8), marginHorizontal: wx(16), overflow: 'hidden' },
});
