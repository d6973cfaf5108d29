import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { gStyles, IPHONE_X_NO_BASEL } from '~/theme';

interface PvPageContentProps {
  children?: ReactNode;
  /** Draws a line above the page. */
  border?: boolean;
  /** Reaches down into the room of the home indicator: for pages that scroll, not for buttons that stay at the end. */
  iphoneXMargin?: boolean;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** The root of a screen's content. */
export const PvPageContent = ({ children, border, iphoneXMargin, style, onLayout }: PvPageContentProps) => (
  <View
    style={[styles.page, border && gStyles.border.top, iphoneXMargin && styles.overIndicator, style]}
    onLayout={onLayout}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  overIndicator: { marginBottom: IPHONE_X_NO_BASEL },
});
