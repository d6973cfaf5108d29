import { type Ref, useState } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, noFocusRing, wx } from '~/theme';

interface BorderedInputProps extends TextInputProps {
  ref?: Ref<TextInputInstance>;
  isWrong?: boolean;
}

/** The field of the labelled inputs: its border tells whether it is in use, and whether its text is wrong. */
export const BorderedInput = ({
  isWrong,
  onFocus,
  onBlur,
  style,
  submitBehavior,
  rows,
  ...inputProps
}: BorderedInputProps) => {
  const [hasFocus, setFocus] = useState(false);
  const { primary } = useCondoColors();
  const isLocked = inputProps.editable === false;
  const isInUse = hasFocus && !isLocked;
  const borderColor = (isWrong && color.status.red) || (isInUse && primary) || color.cardBorder;
  return (
    <TextInput
      aria-invalid={isWrong}
      placeholderTextColor={color.text.secondary}
      selectionColor={primary}
      underlineColorAndroid="transparent"
      // The browser's field knows only this older property.
      blurOnSubmit={submitBehavior && submitBehavior !== 'newline'}
      submitBehavior={submitBehavior}
      // To a phone it is the most that the field grows to, to a browser the least.
      rows={Platform.OS === 'web' ? rows : undefined}
      {...inputProps}
      onFocus={(event) => {
        setFocus(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocus(false);
        onBlur?.(event);
      }}
      style={[
        styles.input,
        inputProps.multiline && styles.multiline,
        { borderColor },
        style,
        isLocked && styles.locked,
      ]}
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
  locked: { backgroundColor: color.lightGray, color: color.text.darkGray },
});
