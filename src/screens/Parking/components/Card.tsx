import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, wx } from '~/theme';

/** The white card in which the parking shows bookings, zones and vehicles. */
export const Card = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.card, style]}>{children}</View>
);

const styles = StyleSheet.create({
  card: { gap: wx(8), padding: wx(16), borderRadius: wx(8), backgroundColor: color.background.white },
});
