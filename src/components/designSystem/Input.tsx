/*
 * Wraps the platform's text field in a rounded row that can hold icons and other elements on both
 * sides. Its own props cover the look, the disabled state and the contents of that row; the others
 * go on to the field. It keeps no text itself: what is typed goes to `onChange` as a plain string.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { font, noFocusRing } from '~/theme';
import { fontSize, radius, space, themeColor } from '~/theme/design';
import { Icon, type IconName } from './Icon';

export interface InputProps extends Omit<TextInputProps, 'onChange' | 'onChangeText' | 'editable'> {
  appearance?: 'default' | 'plain' | 'naked';
  disabled?: boolean;
  iconStart?: IconName;
  iconEnd?: IconName;
  prepend?: ReactNode;
  append?: ReactNode;
  onChange?: (text: string) => void;
}

/**
 * The order of the field's props counts. The placeholder serves as label unless `inputProps`
 * brings an `aria-label`, because that is spread later; `editable` and `onChangeText` follow the
 * spread, so nothing in it can replace them.
 */
export const Input = ({
  appearance = 'default',
  disabled,
  iconStart,
  iconEnd,
  prepend,
  append,
  onChange,
  style,
  ...inputProps
}: InputProps) => (
  <View style={[styles.frame, styles[appearance]]}>
    {iconStart && <Icon name={iconStart} opacity={0.6} />}
    {prepend && <View style={styles.prepend}>{prepend}</View>}
    <TextInput
      aria-label={inputProps.placeholder}
      placeholderTextColor={themeColor('text-dimmed')}
      underlineColorAndroid="transparent"
      {...inputProps}
      editable={!disabled}
      onChangeText={onChange}
      style={[styles.input, disabled && styles.disabled, style]}
    />
    {append && <View style={styles.append}>{append}</View>}
    {iconEnd && <Icon name={iconEnd} opacity={0.6} />}
  </View>
);

/**
 * The appearance is applied after `frame`, which is how the padding of 0 in `naked` replaces the
 * frame's own.
 */
const styles = StyleSheet.create({
  frame: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space('unit'),
    paddingHorizontal: space('2xs'),
    borderRadius: radius('m'),
  },
  default: { backgroundColor: themeColor('surface') },
  plain: { backgroundColor: themeColor('surface-bright') },
  naked: { paddingHorizontal: 0, backgroundColor: themeColor('surface-bright') },
  prepend: { paddingEnd: space('unit') },
  append: { paddingStart: space('unit') },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    paddingVertical: 0,
    ...noFocusRing,
    fontFamily: font.main.regular,
    fontSize: fontSize('m'),
    color: themeColor('text'),
  },
  disabled: { color: themeColor('text-dimmed') },
});
