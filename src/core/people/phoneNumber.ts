import { parsePhoneNumberFromString } from 'libphonenumber-js/max';

const withCode = (number: string, dialCode: string) => `+${dialCode.replace('+', '')} ${number}`;

/** Nothing for a number that isn't valid. */
export const getInternationalNumber = (number: string, dialCode: string) => {
  const parsed = parsePhoneNumberFromString(withCode(number, dialCode), 'FR');
  return parsed?.isValid() ? parsed.formatInternational().replaceAll('-', ' ') : undefined;
};

/** A number in its international form; one that isn't valid as it was typed, after its dialling code. */
export const getPhoneNumber = (number = '', dialCode = '') =>
  number && (getInternationalNumber(number, dialCode) ?? withCode(number, dialCode).replace('-', ' '));
