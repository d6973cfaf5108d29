import { PvPhoneInput, type PvPhoneInputProps } from '../PvPhoneInput';
import { type FieldConfig, useField } from './FormContext';

export interface PhoneNumber {
  /** With its "+". */
  code: string;
  number: string;
  isRight: boolean;
}

/** A stored number counts as right until it is changed. */
export const readPhone = (number?: string | null, code?: string | null): PhoneNumber => ({
  code: code ? `+${code.replace('+', '')}` : '',
  number: number ?? '',
  isRight: true,
});

type Look = Pick<PvPhoneInputProps, 'label' | 'placeholder' | 'required'>;

/** A telephone number with its dialling code and whether it is right; the form judges what is missing. */
export const PhoneField = ({ config, ...look }: Look & { config: FieldConfig }) => {
  const { value, onChange } = useField(config);
  const { code, number } = value as PhoneNumber;
  return (
    <PvPhoneInput
      {...look}
      selectedCode={code}
      value={number}
      onChange={(newCode, newNumber, isRight) => onChange({ code: newCode, number: newNumber, isRight })}
    />
  );
};
