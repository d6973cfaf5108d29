import { type Ref, useId } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { BorderedInput } from './BorderedInput';
import { FieldLabel } from './FieldLabel';
import { PvText } from './PvText';

export interface PvTextInputProps extends Omit<TextInputProps, 'style'> {
  /** Receives the field, so that it can be given the focus. */
  setRef?: Ref<TextInputInstance>;
  label?: string;
  required?: boolean;
  disabled?: boolean;
  hasError?: boolean;
  errorMessage?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

export const PvTextInput = ({
  setRef,
  label,
  required,
  disabled,
  hasError,
  errorMessage,
  containerStyle,
  textStyle,
  labelStyle,
  ...inputProps
}: PvTextInputProps) => {
  const errorId = useId();
  return (
    <View style={containerStyle}>
      <FieldLabel {...{ label, labelStyle, required }} />
      <BorderedInput
        ref={setRef}
        aria-label={label}
        aria-required={required}
        accessibilityHint={errorMessage}
        aria-describedby={errorMessage && errorId}
        autoCorrect={false}
        editable={!disabled}
        isWrong={hasError}
        {...inputProps}
        style={[styles.input, textStyle]}
      />
      {errorMessage ? <PvText id={errorId} title={errorMessage} role="alert" style={styles.error} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  input: { marginBottom: wx(4) },
  error: { ...gStyles.text.regular14, color: color.text.lightRed },
});
