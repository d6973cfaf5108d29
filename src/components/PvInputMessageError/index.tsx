import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { gStyles, wx } from '~/theme';
import { PvManagerInput, type PvManagerInputProps } from '../PvManagerInput';
import { getErrorMessages, type Validator } from './fieldErrors';

interface PvInputMessageErrorProps extends Omit<PvManagerInputProps, 'isValid' | 'error' | 'textStyle'> {
  /** What the text must fulfil; of a list, each rule has its message at the same place of `errorMessage`. */
  isValidate: Validator | readonly Validator[];
  errorMessage: string | readonly string[];
}

/** A field that lists under it what is wrong with its text, from the first change on. */
export const PvInputMessageError = ({
  isValidate,
  errorMessage,
  onChangeText,
  ...inputProps
}: PvInputMessageErrorProps) => {
  const [typed, setTyped] = useState<string>();
  const errors = typed === undefined ? [] : getErrorMessages(inputProps.value ?? typed, isValidate, errorMessage);
  return (
    <PvManagerInput
      {...inputProps}
      error={errors.join('\n') || undefined}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(text);
      }}
      textStyle={styles.input}
    />
  );
};

const styles = StyleSheet.create({
  input: { ...gStyles.text.regular14, paddingVertical: wx(8), paddingHorizontal: wx(12), borderRadius: 50 },
});
