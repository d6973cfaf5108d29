import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, gStyles } from '~/theme';

interface PvSectionProps {
  children?: ReactNode;
  backgroundColor?: string;
  borderTop?: boolean;
  borderBottom?: boolean;
  paddingHorizontal?: boolean;
  paddingVertical?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The block in which forms and details stack their rows. */
export const PvSection = ({
  children,
  backgroundColor = color.mainBackground,
  borderTop,
  borderBottom,
  paddingHorizontal,
  paddingVertical,
  style,
}: PvSectionProps) => (
  <View
    style={[
      styles.section,
      { backgroundColor },
      borderTop && gStyles.border.top,
      borderBottom && gStyles.border.bottom,
      paddingHorizontal && gStyles.ph16,
      paddingVertical && gStyles.pv8,
      style,
    ]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ section: { flex: 1 } });
