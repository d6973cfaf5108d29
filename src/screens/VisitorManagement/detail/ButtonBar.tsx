import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';

/** Under a page that scrolls. Buttons with long titles stand one below the other. */
export const ButtonBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: {
    ...gStyles.border.top,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: wx(8),
    padding: wx(16),
    backgroundColor: color.background.white,
  },
});
