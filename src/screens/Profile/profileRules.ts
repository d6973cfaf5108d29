import { parsePhoneNumberFromString } from 'libphonenumber-js/max';
import type { UserDocument } from '~/server/meteor/documents';

/** In its international form; one that isn't valid as it was typed. */
const read = (number?: string, dialCode?: string) => {
  if (!number || !dialCode) return '';
  const parsed = parsePhoneNumberFromString(`+${dialCode.replace('+', '')} ${number}`, 'FR');
  return parsed?.isValid() ? parsed.formatInternational().replaceAll('-', ' ') : number.replace('-', ' ');
};

/** The user's telephone numbers; an empty text where the number or its dialling code is missing. */
export const getPhoneNumbers = ({ tel, telCode, tel2, tel2Code }: NonNullable<UserDocument['profile']> = {}) => ({
  mobile: read(tel, telCode),
  landline: read(tel2, tel2Code),
});
