/*
 * Draws a number centred in a small rounded box of fixed size. The box doesn't grow with its text,
 * so the digits are capped at two and the phone's font setting may enlarge them by 1.2 at most.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type ColorToken, radius, size, themeColor } from '~/theme/design';
import { Label } from './Label';

interface BadgeProps {
  count?: number;
  color?: ColorToken;
  style?: StyleProp<ViewStyle>;
}

/** A small count, up to 99; nothing for none. */
export const Badge = memo(function Badge({ count = 0, color = 'danger', style }: BadgeProps) {
  // Negative counts are hidden too. At the other end, 150 shows as 99, without a plus sign.
  if (count < 1) return null;
  return (
    <View style={[styles.badge, { backgroundColor: themeColor(color) }, style]}>
      <Label size="2xs" color="text-inverse" maxFontSizeMultiplier={1.2}>
        {Math.min(count, 99)}
      </Label>
    </View>
  );
});

const styles = StyleSheet.create({
  badge: {
    width: size('s'),
    height: size('s'),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius('xl'),
  },
});
