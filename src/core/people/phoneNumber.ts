import { parsePhoneNumberFromString } from 'libphonenumber-js/max';

/** A number in its international form; one that isn't valid as it was typed, after its dialling code. */
export const getPhoneNumber = (number = '', dialCode = '') => {
  if (!number) return '';
  const typed = `+${dialCode.replace('+', '')} ${number}`;
  const parsed = parsePhoneNumberFromString(typed, 'FR');
  return parsed?.isValid() ? parsed.formatInternational().replaceAll('-', ' ') : typed.replace('-', ' ');
};
