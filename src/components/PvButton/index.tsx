import { memo } from 'react';
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { type CondoPalette, useCondoColors } from '~/core/buildings';
import { color, font, fontSize, wx } from '~/theme';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { type ButtonLook, getButtonKind } from './kinds';

export interface PvButtonProps extends ButtonLook {
  title?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** Without it, a disabled button looks like any other. */
  useDisabledStyle?: boolean;
  /** Shows a spinner before the label; the button can still be pressed. */
  isLoading?: boolean;
  iconName?: string;
  iconStyle?: StyleProp<ImageStyle>;
  iconColor?: string;
  /** In design points. */
  iconSize?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  customColor?: CondoPalette;
  testID?: string;
  /** What screen readers say instead of the title. */
  'aria-label'?: string;
}

/** A single style that only fills the button takes its border along. */
const getBorder = (style: StyleProp<ViewStyle>): ViewStyle | undefined => {
  if (!style || typeof style !== 'object' || Array.isArray(style)) return undefined;
  const { backgroundColor, borderColor } = style as ViewStyle;
  return backgroundColor && !borderColor ? { borderColor: backgroundColor } : undefined;
};

export const PvButton = memo(function PvButton({
  title,
  onPress,
  disabled,
  useDisabledStyle,
  isLoading,
  iconName,
  iconStyle,
  iconColor,
  iconSize = 24,
  style,
  textStyle,
  customColor,
  testID,
  'aria-label': label,
  ...look
}: PvButtonProps) {
  const condoColors = useCondoColors();
  const { primary } = customColor ?? condoColors;
  const kind = getButtonKind(look, primary);
  const isGray = disabled && useDisabledStyle;
  return (
    <PvTouchable
      style={[styles.button, kind.container, getBorder(style), style, isGray && kind.disabled, styles.row]}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      aria-label={label}
      aria-busy={isLoading}
      aria-pressed={look.toggle ? Boolean(look.selected) : undefined}
    >
      {isLoading && (
        <ActivityIndicator
          aria-hidden
          size={14}
          color={isGray ? styles.grayLabel.color : kind.labelColor}
          style={styles.spinner}
        />
      )}
      {iconName ? (
        <PvImage name={iconName} style={[styles.icon, iconStyle]} color={iconColor} size={wx(iconSize)} />
      ) : null}
      <PvText
        title={title}
        numberOfLines={1}
        style={[styles.label, { color: kind.labelColor }, textStyle, isGray && styles.grayLabel]}
      />
    </PvTouchable>
  );
});

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 50, minHeight: 44 },
  row: { flexDirection: 'row', justifyContent: 'center' },
  spinner: { marginRight: wx(8) },
  icon: { marginRight: wx(8) },
  label: { flexShrink: 1, fontFamily: font.other.regular, fontSize: fontSize.FONT_SIZE },
  grayLabel: { color: color.text.lightGray },
});
