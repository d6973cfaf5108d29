import { parsePhoneNumberFromString } from 'libphonenumber-js/max';
import { defaultLanguagesSimple } from '~/core/people';
import { t } from '~/translations';

/** A telephone number stands in a visitor's fields as its code, "~" and the number: "33~612345678". */
export const formatPhoneNumber = (phone = '', fallback = '') => {
  const [code = '', number] = phone.split('~');
  if (!number) return fallback;
  return parsePhoneNumberFromString(`+${code}-${number}`)?.formatInternational() ?? `+${phone}`;
};

export const getLanguageByCode = (code: string) =>
  defaultLanguagesSimple.find(({ _id }) => _id === code)?.label ?? t('COMMON__ENGLISH_BASE');

const languagesOfCountries: Readonly<Record<string, string>> = { BR: 'pt', US: 'en', GB: 'en' };
export const getDefaultLang = (countryCode?: string | null) =>
  countryCode ? (languagesOfCountries[countryCode] ?? countryCode.toLowerCase()) : 'en';

/** A name as lists compare it with what is looked for. */
export const formatSearchName = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/\\/g, '')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^a-z0-9 ]\(\)/, '')
    .replace(/[\])}[{(*?+]/g, '')
    .replace(/\s+/g, ' ');
