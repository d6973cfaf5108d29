import { type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import {
  type LayoutChangeEvent,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { getKeyboardSize } from '~/platform/keyboard';
import { color, fontSize, wx } from '~/theme';
import { BorderedInput } from '../BorderedInput';
import { FieldLabel } from '../FieldLabel';
import { calculateScroll } from './scrollRules';

interface PvScrollInputProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<{ focus(): void }>;
  label?: string;
  required?: boolean;
  /** What the field scrolls to stay above the keyboard while it grows. */
  KeyboardAwareScrollRef?: RefObject<ScrollViewInstance | null>;
  externalLayout?: { y: number };
  cameraShow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
}

/** A field for long texts: it stays above the keyboard while it grows. */
export const PvScrollInput = ({
  ref,
  label,
  required,
  KeyboardAwareScrollRef,
  externalLayout,
  cameraShow,
  containerStyle,
  textInputStyle,
  ...inputProps
}: PvScrollInputProps) => {
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }));

  const keepInSight = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!input.current?.isFocused()) return;
    const bottom = layout.y + layout.height;
    const y = calculateScroll({ bottom, keyboard: getKeyboardSize(), externalLayout, cameraShow });
    if (y) KeyboardAwareScrollRef?.current?.scrollTo({ x: 0, y, animated: true });
  };

  return (
    <View style={containerStyle} onLayout={keepInSight}>
      <FieldLabel {...{ label, required }} labelStyle={styles.label} />
      <BorderedInput
        ref={input}
        aria-label={label}
        aria-required={required}
        {...inputProps}
        style={[styles.input, textInputStyle]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  label: { color: color.text.primary },
  input: { marginBottom: wx(4), borderRadius: 20, fontSize: fontSize.FONT_SIZE_SMALL, color: color.text.primary },
});
