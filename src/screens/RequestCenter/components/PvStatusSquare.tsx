import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvText } from '~/components/PvText';
import { applySolidOpacityColor } from '~/core/colors';
import { takeStart } from '~/core/texts';
import { fontSize, IS_IOS, wx } from '~/theme';

interface PvStatusSquareProps {
  status: { color: string; label: string };
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** A status by its colour and its first letter. */
export const PvStatusSquare = ({ status: { color, label }, size = 24, style }: PvStatusSquareProps) => (
  <View
    accessible={IS_IOS}
    role="img"
    aria-label={label}
    style={[
      styles.square,
      { width: wx(size), height: wx(size), backgroundColor: applySolidOpacityColor(color, 20) },
      style,
    ]}
  >
    <PvText title={takeStart(label, 1).toLocaleUpperCase()} numberOfLines={1} style={[styles.letter, { color }]} />
  </View>
);

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center', borderRadius: 2 },
  letter: { fontSize: fontSize.FONT_SIZE_SMALL },
});
