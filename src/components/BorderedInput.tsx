import { type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, noFocusRing, wx } from '~/theme';

export interface BorderedInputProps extends TextInputProps {
  ref?: Ref<TextInputInstance>;
  isWrong?: boolean;
}

/** The field of the labelled inputs: its border tells whether it is in use, and whether its text is wrong. */
export const BorderedInput = ({ isWrong, onFocus, onBlur, style, ...inputProps }: BorderedInputProps) => {
  const [hasFocus, setFocus] = useState(false);
  const { primary } = useCondoColors();
  const isInUse = hasFocus && inputProps.editable !== false;
  const borderColor = (isWrong && color.status.red) || (isInUse && primary) || color.cardBorder;
  return (
    <TextInput
      aria-invalid={isWrong}
      placeholderTextColor={color.text.secondary}
      selectionColor={primary}
      underlineColorAndroid="transparent"
      {...inputProps}
      onFocus={(event) => {
        setFocus(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocus(false);
        onBlur?.(event);
      }}
      style={[styles.input, inputProps.multiline && styles.multiline, { borderColor }, style]}
    />
  );
};

const styles = StyleSheet.create({
  input: {
    ...gStyles.text.regular14,
    ...noFocusRing,
    minHeight: 44,
    paddingVertical: wx(8),
    paddingHorizontal: wx(16),
    borderWidth: 1,
    borderRadius: wx(20),
  },
  multiline: { textAlignVertical: 'top' },
});
