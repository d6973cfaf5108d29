/*
 * Draws a translated, upper-cased word between two thin bars. The bars share the width that the
 * word leaves, so it stays in the middle whatever its length in a language.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvText } from '~/components/PvText';
import { color, fontSize, wx } from '~/theme';
import { t } from '~/translations';

interface PvOrSeparatorProps {
  /**
   * Colours both bars; like TextColor, it falls back to a theme colour when left out.
   */
  BarColor?: string;
  TextColor?: string;
  /**
   * Applied after the row's own style, so it can replace the vertical margin.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Stands between two ways of doing something. */
export const PvOrSeparator = ({
  BarColor = color.cardBorder,
  TextColor = color.outline.iconSecondaryGray,
  containerStyle,
}: PvOrSeparatorProps) => (
  <View style={[styles.row, containerStyle]}>
    <View style={[styles.bar, { backgroundColor: BarColor }]} />
    <PvText title={t('OR').toUpperCase()} style={[styles.word, { color: TextColor }]} />
    <View style={[styles.bar, { backgroundColor: BarColor }]} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: wx(16) },
  bar: { flex: 1, height: 1 },
  word: { marginHorizontal: wx(16), fontSize: fontSize.FONT_SIZE_SMALL },
});
