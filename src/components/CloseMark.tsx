import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvTouchable, touchArea } from './PvTouchable';

interface CloseMarkProps {
  'aria-label': string;
  onPress?: () => void;
  /** Its place on what it takes away. */
  style?: StyleProp<ViewStyle>;
}

/** The small cross on a picture or a card of a form. */
export const CloseMark = ({ style, ...touchable }: CloseMarkProps) => (
  <View style={[styles.corner, style]}>
    <PvTouchable {...touchable} style={touchArea(wx(24))}>
      <View style={styles.mark}>
        <PvImage name="close" size={wx(16)} color={color.text.whiteText} />
      </View>
    </PvTouchable>
  </View>
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: wx(8), right: wx(8) },
  mark: {
    ...gStyles.utils.flexCenter,
    width: wx(24),
    height: wx(24),
    borderRadius: wx(12),
    backgroundColor: color.blackAlpha,
  },
});
