import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

interface PvBubbleProps {
  image?: string;
  label?: string;
  selected?: boolean;
  onPress?: () => void;
  small?: boolean;
  /** The disc's own colour. */
  customBg?: string;
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
}

/** A picture on a disc, with its name below. */
export const PvBubble = ({ image, label, selected, onPress, small, customBg, numberOfLines, style }: PvBubbleProps) => {
  const { primary } = useCondoColors();
  const background = selected || !small ? color.background.white : color.customColor.brand;
  const drawing = (
    <>
      <View
        style={[
          styles.disc,
          small && styles.smallDisc,
          { backgroundColor: customBg ?? background },
          selected && { borderWidth: 3, borderColor: primary },
        ]}
      >
        <PvImage name={image} size={wx(small ? 40 : 60)} />
      </View>
      {label ? (
        <PvText
          title={label}
          numberOfLines={numberOfLines}
          style={[gStyles.text.regular14, gStyles.text.center, gStyles.pt4, { maxWidth: wx(small ? 100 : 88) }]}
        />
      ) : null}
    </>
  );
  const place = [gStyles.utils.alignCenter, style];
  if (!onPress) return <View style={place}>{drawing}</View>;
  return (
    <PvTouchable onPress={onPress} aria-label={label} aria-selected={Boolean(selected)} style={place}>
      {drawing}
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  disc: { width: wx(88), height: wx(88), alignItems: 'center', justifyContent: 'center', borderRadius: wx(44) },
  smallDisc: { width: wx(60), height: wx(60), borderRadius: wx(30) },
});
