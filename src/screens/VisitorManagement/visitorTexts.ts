/*
 * Turns a visitor's stored phone number, language code and country into display text or a default
 * language.
 */
import { parsePhoneNumberFromString } from 'libphonenumber-js/max';
import { defaultLanguagesSimple } from '~/core/people';
import { t } from '~/translations';

/** A telephone number stands in a visitor's fields as its code, "~" and the number: "33~612345678". */
export const formatPhoneNumber = (phone = '', fallback = '') => {
  const [code = '', number] = phone.split('~');
  // A value with no "~", or nothing after it, has no number to show: "33" gives the fallback.
  if (!number) return fallback;
  return parsePhoneNumberFromString(`+${code}-${number}`)?.formatInternational() ?? `+${phone}`;
};

export const getLanguageByCode = (code: string) =>
  defaultLanguagesSimple.find(({ _id }) => _id === code)?.label ?? t('COMMON__ENGLISH_BASE');

const languagesOfCountries: Readonly<Record<string, string>> = { BR: 'pt', US: 'en', GB: 'en' };
/**
 * "BR" gives "pt" from the table, "FR" is lowered to "fr", and no country gives "en".
 */
export const getDefaultLang = (countryCode?: string | null) =>
  countryCode ? (languagesOfCountries[countryCode] ?? countryCode.toLowerCase()) : 'en';
