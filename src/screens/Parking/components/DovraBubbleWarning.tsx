import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

interface DovraBubbleWarningProps {
  title: string;
  /** The name of a picture. */
  icon?: string;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ViewStyle>;
}

/** A framed notice beside its picture. */
export const DovraBubbleWarning = ({
  title,
  icon = 'MyDay-Warning',
  iconColor,
  style,
  textStyle,
  iconStyle,
}: DovraBubbleWarningProps) => (
  <View style={[styles.bubble, style]}>
    <PvImage name={icon} size={wx(24)} color={iconColor} style={iconStyle} />
    <PvText title={title} style={[styles.text, textStyle]} />
  </View>
);

const styles = StyleSheet.create({
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    padding: wx(12),
    borderWidth: 1,
    borderRadius: wx(8),
    borderColor: color.outline.tagYellow,
    backgroundColor: color.lightYellow,
  },
  text: { ...gStyles.text.primary14, flex: 1 },
});
