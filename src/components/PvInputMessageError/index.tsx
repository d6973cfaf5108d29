import { type Ref, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { color, fontSize, wx } from '~/theme';
import { BorderedInput } from '../BorderedInput';
import { FieldLabel } from '../FieldLabel';
import { getBottomMargin } from '../PvManagerInput/fieldRules';
import { PvText } from '../PvText';
import { getErrorMessages, type Validator } from './fieldErrors';

interface PvInputMessageErrorProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInputInstance>;
  label?: string;
  required?: boolean;
  /** What the text must fulfil; of a list, each rule has its message at the same place of `errorMessage`. */
  isValidate: Validator | readonly Validator[];
  errorMessage: string | readonly string[];
  containerStyle?: StyleProp<ViewStyle>;
}

/** A field that lists under it what is wrong with its text, from the first change on. */
export const PvInputMessageError = ({
  label,
  required,
  isValidate,
  errorMessage,
  containerStyle,
  onChangeText,
  ...inputProps
}: PvInputMessageErrorProps) => {
  const [typed, setTyped] = useState<string>();
  const errors = typed === undefined ? [] : getErrorMessages(inputProps.value ?? typed, isValidate, errorMessage);
  return (
    <View style={[containerStyle, { marginBottom: getBottomMargin(containerStyle, gap) }]}>
      <FieldLabel {...{ label, required }} />
      <BorderedInput
        aria-label={label}
        aria-required={required}
        accessibilityHint={errors.join(' ') || undefined}
        {...inputProps}
        isWrong={errors.length > 0}
        onChangeText={(text) => {
          setTyped(text);
          onChangeText?.(text);
        }}
        style={styles.input}
      />
      <View style={styles.errors} aria-live="polite">
        {errors.map((error) => (
          <PvText key={error} title={error} style={styles.error} />
        ))}
      </View>
    </View>
  );
};

const gap = wx(4);

const styles = StyleSheet.create({
  input: { paddingHorizontal: wx(12), borderRadius: 50 },
  errors: { marginTop: gap },
  error: { fontSize: fontSize.FONT_SIZE_SMALLER, color: color.status.red },
});
