import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, shadow, wx } from '~/theme';

interface ElevatedCardProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A card with room around it for its shadow. */
export const ElevatedCard = ({ children, style }: ElevatedCardProps) => (
  <View style={[style, styles.room]}>
    <View style={styles.card}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  room: { paddingTop: wx(8), paddingRight: wx(8), paddingBottom: wx(8), marginLeft: wx(8) },
  card: {
    borderRadius: 10,
    backgroundColor: color.background.white,
    ...shadow({ color: '#202126', offset: [1, 1], opacity: 0.1, radius: 8, elevation: 3 }),
  },
});
