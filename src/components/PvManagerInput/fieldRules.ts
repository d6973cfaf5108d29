import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** How many characters still fit; nothing for a field without a limit. */
export const getRemaining = (maxLength: number | undefined, value = '') =>
  maxLength ? maxLength - value.length : undefined;

/** The line under the field takes its height from the margin that the caller asks for below it. */
export const getBottomMargin = (containerStyle: StyleProp<ViewStyle>, lineHeight: number) => {
  const last = Array.isArray(containerStyle) ? containerStyle.findLast(Boolean) : containerStyle;
  const { marginBottom } = StyleSheet.flatten(last as StyleProp<ViewStyle>) ?? {};
  return Math.max((typeof marginBottom === 'number' ? marginBottom : 0) - lineHeight, 0);
};
