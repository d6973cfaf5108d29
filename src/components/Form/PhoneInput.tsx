import { useCondo } from '~/core/buildings';
import { t } from '~/translations';
import { PvPhoneInput, type PvPhoneInputProps } from '../PvPhoneInput';
import { getCodeOfCountry } from '../PvPhoneInput/phoneRules';
import { type FieldConfig, useField } from './FormContext';

/** Between the dialling code and the number in the field's value. */
const separator = '~';

const withoutPlus = (code: string) => code.replace('+', '');

/** A telephone number, kept as "33~612345678". */
export const PhoneInput = ({ config, ...inputProps }: Partial<PvPhoneInputProps> & { config: FieldConfig }) => {
  const { info } = useCondo();
  const { value, onChange, isWrong, error } = useField(
    config,
    withoutPlus(getCodeOfCountry(info?.countryIso)) + separator,
  );
  const [code, number] = String(value ?? '').split(separator);
  return (
    <PvPhoneInput
      skipValidation
      selectedCode={code ? `+${code}` : t('PHONE_CODE')}
      value={number}
      onChange={(newCode, text) => onChange(withoutPlus(newCode) + separator + text.replace(/\D/g, ''))}
      isValid={!isWrong}
      error={error}
      {...inputProps}
    />
  );
};
