import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor, isPale } from '~/core/colors';
import { subStr } from '~/core/texts';
import { color as colors, font, fontSize, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvText } from './PvText';
import { PvTouchable, touchArea } from './PvTouchable';

interface PvTagProps {
  label?: string;
  color?: string;
  /** The building's colour on white. */
  invert?: boolean;
  compact?: boolean;
  /** The colour of a dot before the label. */
  dot?: string;
  /** Without a cross that removes it. */
  persistent?: boolean;
  onRemove?: () => void;
  IconColor?: string;
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
}

const maxLength = 30;

export const PvTag = ({
  label = '',
  color,
  invert,
  compact,
  dot,
  persistent,
  onRemove,
  IconColor,
  numberOfLines,
  style,
}: PvTagProps) => {
  const { primary } = useCondoColors();
  const fill = color ?? primary;
  const isBlack = label === '-' || Boolean(dot) || isPale(fill);
  const tone = invert ? getTextColor(primary) : isBlack ? colors.text.blackText : colors.text.whiteText;
  return (
    <View
      style={[
        styles.tag,
        compact ? styles.compact : styles.normal,
        invert
          ? { borderColor: primary, backgroundColor: colors.background.white }
          : { borderColor: fill, backgroundColor: fill },
        style,
      ]}
    >
      {label && dot ? <PvImage name="badgeNotification" size={wx(12)} color={dot} style={gStyles.mh4} /> : null}
      {label ? (
        <PvText
          title={subStr(label, maxLength)}
          numberOfLines={numberOfLines}
          style={[
            compact ? styles.compactLabel : styles.label,
            { color: tone },
            dot ? { fontFamily: font.main.regular } : null,
          ]}
        />
      ) : null}
      {!persistent && (
        <PvTouchable aria-label={`${t('DELETE')} ${label}`} onPress={onRemove} style={touchArea(wx(12))}>
          <PvImage name="close" size={wx(12)} color={IconColor ?? tone} />
        </PvTouchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  tag: { flexGrow: 0, flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: wx(14) },
  normal: {
    marginLeft: fontSize.FONT_SIZE_SMALL / 3,
    marginBottom: wx(4),
    paddingHorizontal: wx(8),
    paddingVertical: wx(4),
  },
  compact: { paddingVertical: fontSize.FONT_SIZE_SMALLER / 5, paddingHorizontal: fontSize.FONT_SIZE_SMALLER / 2 },
  label: {
    flexShrink: 1,
    marginRight: wx(4),
    fontSize: fontSize.FONT_SIZE_SMALL,
  },
  compactLabel: { fontSize: fontSize.FONT_SIZE_SMALLER, textAlign: 'center' },
});
