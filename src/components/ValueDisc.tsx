import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { wx } from '~/theme';

/** A large disc for the value that is set, in a touch of the building's colour. */
export const ValueDisc = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => {
  const { primary } = useCondoColors();
  return <View style={[styles.disc, { backgroundColor: applyOpacityColor(primary, 8) }, style]}>{children}</View>;
};

const styles = StyleSheet.create({
  disc: {
    width: wx(225),
    height: wx(225),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(225),
  },
});
