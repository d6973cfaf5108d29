import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';
import { FieldLabel } from '../FieldLabel';
import { PvManagerInput } from '../PvManagerInput';
import { PvPhoneInputHook } from './PvPhoneInputHook';
import { checkNumber, getCountryOptions, readTyped } from './phoneRules';
import { useHeldNumber } from './useHeldNumber';

export interface PvPhoneInputProps {
  /** The dialling code, as in "+33". The button shows it until the opener hands back the chosen one. */
  selectedCode?: string;
  /** Shown on the button while there is no code. */
  prefixPlaceholder?: string;
  value?: string;
  placeholder?: string;
  label?: string;
  required?: boolean;
  /** The number isn't judged, only reduced to its digits. */
  skipValidation?: boolean;
  /** Hears after each change whether the number is right; with `skipValidation`, tells it. */
  isValid?: boolean | ((isValid: boolean) => void);
  /** What is wrong with the number, told under the field. */
  error?: string;
  onChange?: (code: string, number: string, isValid: boolean) => void;
  /** These two hear of a change where `onChange` is missing. */
  onChangeCode?: (code: string) => void;
  onChangeText?: (number: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A telephone number after its dialling code. */
export const PvPhoneInput = (props: PvPhoneInputProps) => {
  const { selectedCode = '', value = '', label, required, skipValidation, isValid = true, error } = props;
  const [held, hold] = useHeldNumber(selectedCode, value);
  const options = getCountryOptions();

  const change = (chosenCode: string, text: string) => {
    const { code, typed } = readTyped(chosenCode, text);
    const { isValid: isRight, number } = checkNumber(code, typed, { required, skipValidation });
    // A code of which only the beginning is typed stays in the field, or its "+" would be lost.
    hold({ code, number: typed.startsWith('+') ? typed : number, toldNumber: number, isRight });
    if (props.onChange) props.onChange(code, number, isRight);
    else {
      props.onChangeCode?.(code);
      props.onChangeText?.(number);
    }
    if (typeof isValid === 'function') isValid(isRight);
  };

  return (
    <View style={props.containerStyle}>
      <FieldLabel {...{ label, required }} />
      <View style={styles.row}>
        <PvPhoneInputHook
          selected={selectedCode || props.prefixPlaceholder}
          options={options}
          onSelect={(code) => change(code, held.number)}
          style={props.textStyle}
        />
        <PvManagerInput
          aria-label={label}
          aria-required={required}
          autoComplete="tel-national"
          keyboardType="phone-pad"
          placeholder={props.placeholder}
          value={held.number}
          onChangeText={(typed) => change(held.code, typed)}
          isValid={skipValidation && typeof isValid === 'boolean' ? isValid : held.isRight}
          error={error}
          containerStyle={gStyles.utils.flex1}
          textStyle={props.textStyle}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'flex-start', gap: wx(8) } });
