import { StyleSheet, Text, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor, getTextColor, getToneOn } from '~/core/colors';
import { getPunctuationRule } from '~/core/texts';
import { color, font, gStyles, wx } from '~/theme';
import { PvImage } from '../PvImage';

interface RoundedVariantProps {
  title?: string;
  label?: string;
  /** How many values are chosen. */
  count: number;
}

/** The trigger as a chip, tinted while something is chosen. */
export const RoundedVariant = ({ title = '', label, count }: RoundedVariantProps) => {
  const { primary } = useCondoColors();
  const hasValue = count > 0;
  const tone = hasValue ? getTextColor(primary) : color.text.lightDark;
  const tint = hasValue && { borderColor: primary, backgroundColor: applySolidOpacityColor(primary) };
  return (
    <View style={[styles.chip, tint]}>
      <Text numberOfLines={1} style={[styles.text, { color: tone }]}>
        <Text style={hasValue && styles.bold}>{`${title}${getPunctuationRule(':')} `}</Text>
        {label}
      </Text>
      {count > 1 && (
        <View style={[styles.badge, { backgroundColor: primary }]}>
          <Text style={[gStyles.text.regular12, { color: getToneOn(primary) }]}>+{count - 1}</Text>
        </View>
      )}
      <PvImage name="chevronDown" size={wx(16)} color={tone} />
    </View>
  );
};

const styles = StyleSheet.create({
  chip: {
    ...gStyles.border.borderedRound,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(4),
    alignSelf: 'flex-start',
    maxWidth: '100%',
    minHeight: 44,
    paddingHorizontal: wx(12),
  },
  text: { ...gStyles.text.regular14, flexShrink: 1 },
  bold: { fontFamily: font.main.bold },
  badge: { paddingHorizontal: wx(6), paddingVertical: wx(2), borderRadius: 50 },
});
