import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js/max';
import { useCondo } from '~/core/buildings';
import { t } from '~/translations';
import { PvPhoneInput, type PvPhoneInputProps } from '../PvPhoneInput';
import { type FieldConfig, useField } from './FormContext';

/** Between the dialling code and the number in the field's value. */
const separator = '~';

const withoutPlus = (code: string) => code.replace('+', '');

const getDefaultCode = (country?: string) => {
  const region = country?.toUpperCase() ?? '';
  return isSupportedCountry(region) ? getCountryCallingCode(region) : withoutPlus(t('PHONE_CODE'));
};

/** A telephone number, kept as "33~612345678". */
export const PhoneInput = ({ config, ...inputProps }: Partial<PvPhoneInputProps> & { config: FieldConfig }) => {
  const { info } = useCondo();
  const { value, onChange, isWrong, error } = useField(config, getDefaultCode(info?.countryIso) + separator);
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
