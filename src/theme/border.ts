import { StyleSheet } from 'react-native';
import { color } from './color';
import { wx } from './scaling';
import { shadow } from './shadow';

const borderColor = color.cardBorder;
const cardShadow = shadow({ color: color.text.lightDark, offset: [0, 1], opacity: 0.22, radius: 2.22, elevation: 3 });

export const border = StyleSheet.create({
  none: { borderWidth: 0 },
  bordered: { borderWidth: 1, borderColor },
  borderedRound: { borderWidth: 1, borderColor, borderRadius: 100 },
  bottom: { borderBottomWidth: 1, borderColor },
  top: { borderTopWidth: 1, borderColor },
  left: { borderLeftWidth: 1, borderColor },
  right: { borderRightWidth: 1, borderColor },
  vertical: { borderTopWidth: 1, borderBottomWidth: 1, borderColor },
  roundBorderWithShadow: { ...cardShadow, borderRadius: wx(8) },
  topRoundBorderWithShadow: { ...cardShadow, borderTopLeftRadius: wx(8), borderTopRightRadius: wx(8) },
});
