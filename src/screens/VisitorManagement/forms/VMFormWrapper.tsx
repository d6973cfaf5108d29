import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';

interface VMFormWrapperProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The box around a row that opens something to choose from. */
export const VMFormWrapper = ({ children, style }: VMFormWrapperProps) => (
  <View style={[styles.box, style]}>{children}</View>
);

const styles = StyleSheet.create({
  box: { ...gStyles.border.bordered, borderRadius: wx(8), marginHorizontal: wx(16), overflow: 'hidden' },
});
