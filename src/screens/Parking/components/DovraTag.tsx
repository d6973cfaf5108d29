import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

interface DovraTagProps {
  label: string;
  titleStyle?: StyleProp<TextStyle>;
  hasDot?: boolean;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  dotColor?: string;
  titleColor?: string;
  backgroundColor?: string;
}

/** A pill with a word in it. */
export const DovraTag = ({
  label,
  titleStyle,
  hasDot,
  style,
  dotStyle,
  dotColor,
  titleColor = color.text.lightDark,
  backgroundColor = color.lightGray,
}: DovraTagProps) => (
  <View style={[styles.tag, { backgroundColor }, style]}>
    {hasDot && <View style={[gStyles.utils.dot8, { backgroundColor: dotColor }, dotStyle]} />}
    <PvText title={label} numberOfLines={1} style={[styles.label, { color: titleColor }, titleStyle]} />
  </View>
);

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: wx(6),
    paddingVertical: wx(4),
    paddingHorizontal: wx(8),
    borderRadius: wx(38),
  },
  label: { ...gStyles.text.bold12, flexShrink: 1 },
});
