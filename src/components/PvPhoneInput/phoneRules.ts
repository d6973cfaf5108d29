import { getCountryCallingCode, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/max';
import { getPhoneCodoFromCondo } from '~/core/buildings';
import { t } from '~/translations';
import { type PhoneCode, phoneCodesDatas } from './phoneCodes';

interface Rules {
  required?: boolean;
  /** The number isn't judged, only reduced to its digits. */
  skipValidation?: boolean;
}

/** What is typed or pasted with its country's code, after "+" or "00", takes that one in place of the chosen code. */
export const readTyped = (code: string, typed: string) => {
  const international = typed.trim().replace(/^00/, '+');
  const parsed = international.startsWith('+') ? parsePhoneNumberFromString(international) : undefined;
  return parsed ? { code: `+${parsed.countryCallingCode}`, typed: parsed.nationalNumber as string } : { code, typed };
};

/** Whether the number is one under its code ("+33"), and how it is written: without the code if it is right. */
export const checkNumber = (code: string, typed: string, { required, skipValidation }: Rules) => {
  if (skipValidation) return { isValid: true, number: typed.replace(/\D/g, '') };
  if (!typed) return { isValid: !required, number: '' };
  const parsed = parsePhoneNumberFromString(code + typed, 'FR');
  if (!parsed?.isValid()) return { isValid: false, number: typed };
  // Some codes, as that of the Bahamas, are longer than what the library counts as one.
  const shownCode = code && parsed.number.startsWith(code) ? code : `+${parsed.countryCallingCode}`;
  const national = parsed.formatInternational().replace(new RegExp(`^\\+(\\d\\D*){${shownCode.length - 1}}`), '');
  return { isValid: true, number: national.replaceAll('-', ' ') };
};

export interface CountryOption {
  /** The dialling code, as in "+33"; some countries share one. */
  _id: string;
  label: string;
}

const getOptions = (language: string): CountryOption[] => {
  const column = (language === 'fr' ? 'country' : `country_${language}`) as Exclude<keyof PhoneCode, 'code'>;
  const { compare } = new Intl.Collator(language);
  return phoneCodesDatas
    .map((row) => ({ name: row[column], code: `+${row.code}` }))
    .sort((one, other) => compare(one.name, other.name))
    .map(({ name, code }) => ({ _id: code, label: `${name} (${code})` }));
};

let options: CountryOption[] | undefined;

/** The countries by their names in the interface language. */
export const getCountryOptions = () => {
  options ??= getOptions(t('LANG'));
  return options;
};

/** The dialling code of a country ("+33"), else the one of the interface language. */
export const getCodeOfCountry = (country = '') => {
  const region = country.toUpperCase();
  return isSupportedCountry(region) ? `+${getCountryCallingCode(region)}` : t('PHONE_CODE');
};

/** The one around a building, from its `info`: without a code, a number would be read as a French one. */
export const getUsualCode = (info?: { countryIso?: string } | null) =>
  getPhoneCodoFromCondo(info) ?? getCodeOfCountry(info?.countryIso);
