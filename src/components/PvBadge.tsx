import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { color, font, fontSize, wx } from '~/theme';

interface PvBadgeProps {
  value?: number | string;
  style?: StyleProp<ViewStyle>;
  fontSmaller?: boolean;
}

/** A red counter; nothing for none. */
export const PvBadge = ({ value, style, fontSmaller }: PvBadgeProps) => {
  if (!value) return null;
  const { length } = `${value}`;
  return (
    <View style={[styles.badge, style, { width: length === 1 ? wx(20) : wx(18 + length * length) }]}>
      <Text style={[styles.text, fontSmaller && styles.smaller]} allowFontScaling={false}>
        {Number(value) > 99 ? '99+' : Number(value)}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  badge: {
    height: wx(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(12),
    backgroundColor: color.outline.tagRed,
  },
  text: { color: color.text.whiteText, fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE_SMALL },
  smaller: { fontSize: fontSize.FONT_SIZE_SMALLER },
});
