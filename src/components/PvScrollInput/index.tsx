import { type Ref, type RefObject, useImperativeHandle, useRef } from 'react';
import {
  type LayoutChangeEvent,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextStyle,
  View,
} from 'react-native';
import { getKeyboardSize } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { color, fontSize } from '~/theme';
import { PvTextInput, type PvTextInputProps } from '../PvTextInput';
import { calculateScroll } from './scrollRules';

interface PvScrollInputProps extends Omit<PvTextInputProps, 'setRef' | 'textStyle'> {
  ref?: Ref<{ focus(): void }>;
  /** What the field scrolls to stay above the keyboard while it grows. */
  KeyboardAwareScrollRef?: RefObject<ScrollViewInstance | null>;
  externalLayout?: { y: number };
  cameraShow?: boolean;
  textInputStyle?: StyleProp<TextStyle>;
}

/** A field for long texts: it stays above the keyboard while it grows. */
export const PvScrollInput = ({
  ref,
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
    if (y) KeyboardAwareScrollRef?.current?.scrollTo({ x: 0, y, animated: canSlide() });
  };

  return (
    <View style={containerStyle} onLayout={keepInSight}>
      <PvTextInput autoCorrect {...inputProps} setRef={input} textStyle={[styles.input, textInputStyle]} />
    </View>
  );
};

const styles = StyleSheet.create({
  input: { borderRadius: 20, fontSize: fontSize.FONT_SIZE_SMALL, color: color.text.primary },
});
