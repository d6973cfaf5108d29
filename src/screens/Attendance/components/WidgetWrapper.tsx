import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, shadow, wx } from '~/theme';

interface WidgetWrapperProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The white card around what a day holds. */
export const WidgetWrapper = ({ children, style }: WidgetWrapperProps) => (
  <View style={[styles.card, style]}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    margin: wx(8),
    borderRadius: wx(8),
    backgroundColor: color.mainBackground,
    ...shadow({ color: color.text.lightDark, offset: [0, 0], opacity: 0.2, radius: 4, elevation: 2 }),
  },
});
