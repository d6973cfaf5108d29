/*
 * Draws a row from start to end: icon, extra element, texts, then another extra element and icon.
 * It reacts to no press itself; `ListItemButton` adds that around it. The texts take the room that
 * is left, and the end is held to half of the row, so that a long value can't push them out.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getLayout, space, themeColor } from '~/theme/design';
import { Icon, type IconProps } from './Icon';
import { Label } from './Label';

export interface ListItemLayoutProps {
  /** On the page's colour, on white, or without background and padding. */
  appearance?: 'default' | 'plain' | 'naked';
  /**
   * Dims the label and nothing else: the icons keep the colours they are given.
   */
  disabled?: boolean;
  /**
   * Drawn at an opacity of 0.6 unless these props bring their own.
   */
  iconStart?: IconProps;
  /** Stands after the start icon. */
  prepend?: ReactNode;
  label?: string;
  subLabel?: string;
  /** Stands under the texts. */
  content?: ReactNode;
  /** Stands before the end icon. */
  append?: ReactNode;
  iconEnd?: IconProps;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One row of a list. */
export const ListItemLayout = memo(function ListItemLayout({
  appearance = 'default',
  disabled,
  iconStart,
  prepend,
  label,
  subLabel,
  content,
  append,
  iconEnd,
  containerStyle,
}: ListItemLayoutProps) {
  // The texts are chosen with `? : null` because `&&` would leave an empty string as a child of
  // the `View`, and strings belong in a `Text`. `containerStyle` comes last and can override the
  // padding and the background.
  return (
    <View style={[styles.row, appearance !== 'naked' && [styles.padded, styles[appearance]], containerStyle]}>
      {iconStart && <Icon opacity={0.6} {...iconStart} />}
      {prepend}
      <View style={styles.texts}>
        {label ? (
          <Label numberOfLines={1} color={disabled ? 'text-dimmed' : 'text-dark'}>
            {label}
          </Label>
        ) : null}
        {subLabel ? (
          <Label numberOfLines={2} size="xs" color="text-dimmed">
            {subLabel}
          </Label>
        ) : null}
        {content}
      </View>
      {(append || iconEnd) && (
        <View style={styles.end}>
          {append}
          {iconEnd && <Icon opacity={0.6} {...iconEnd} />}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space('2xs') },
  padded: getLayout('xs', 'p'),
  default: { backgroundColor: themeColor('surface') },
  plain: { backgroundColor: themeColor('surface-bright') },
  texts: { flex: 1 },
  end: { flexDirection: 'row', alignItems: 'center', gap: space('unit'), maxWidth: '50%' },
});
