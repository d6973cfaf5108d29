import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { isPale } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

export interface BubbleObject {
  image?: string;
  label?: string;
  isSelected?: boolean;
  onPress?: () => void;
  /** Of a bubble that shows only a picture. */
  'aria-label'?: string;
}

interface PvMenuBubbleProps {
  bubbleObject: BubbleObject;
  noShadow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A small round button with an icon or a short text. */
export const PvMenuBubble = ({ bubbleObject, noShadow, containerStyle }: PvMenuBubbleProps) => {
  const { image, label, isSelected, onPress } = bubbleObject;
  const { primary } = useCondoColors();
  const tone = isSelected && !isPale(primary) ? color.whiteAlpha : color.text.primary;
  return (
    <PvTouchable
      disabled={!onPress}
      onPress={onPress}
      aria-selected={Boolean(isSelected)}
      aria-label={bubbleObject['aria-label'] ?? label}
      style={[styles.area, containerStyle]}
    >
      <View
        style={[
          styles.bubble,
          isSelected && { borderColor: primary, backgroundColor: primary },
          !noShadow && gStyles.utils.borderShadow,
        ]}
      >
        {image ? (
          <PvImage name={image} size={wx(24)} color={tone} />
        ) : (
          <PvText title={label} numberOfLines={1} style={[gStyles.text.regular16, isSelected && { color: tone }]} />
        )}
      </View>
      {image && label ? <PvText title={label} numberOfLines={1} style={[gStyles.text.regular14, gStyles.pt4]} /> : null}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  area: { alignItems: 'center', minWidth: 44, minHeight: 44 },
  bubble: {
    width: wx(40),
    height: wx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(40),
    backgroundColor: color.mainBackground,
  },
});
