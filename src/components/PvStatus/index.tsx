import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { getTextColor, getToneOn } from '~/core/colors';
import { fontSize, wx } from '~/theme';
import { PvText } from '../PvText';
import { getStatusColorByText } from './statusColor';

interface PvStatusProps {
  text?: string;
  /** The server's name of the status; it decides the colour. */
  tag?: string;
  color?: string;
  fill?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The state of a payment, a booking or a machine, in a pill of its colour. */
export const PvStatus = ({ text, tag, color, fill, containerStyle, textStyle }: PvStatusProps) => {
  const tone = tag ? getStatusColorByText(tag) : color;
  if (!tone) return null;
  return (
    <View style={[styles.pill, { borderColor: tone }, fill && { backgroundColor: tone }, containerStyle]}>
      <PvText
        title={text}
        numberOfLines={1}
        style={[styles.text, { color: fill ? getToneOn(tone) : getTextColor(tone) }, textStyle]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  pill: {
    minWidth: wx(94),
    alignItems: 'center',
    alignSelf: 'flex-start',
    paddingVertical: wx(4),
    paddingHorizontal: wx(16),
    borderRadius: 50,
    borderWidth: 1,
  },
  text: { fontSize: fontSize.FONT_SIZE_XSMALL, textAlign: 'center' },
});
