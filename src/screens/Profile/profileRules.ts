import { getInternationalNumber } from '~/core/people/phoneNumber';
import type { UserDocument } from '~/server/meteor/documents';

/** In its international form; one that isn't valid as it was typed. */
const read = (number?: string, dialCode?: string) =>
  number && dialCode ? (getInternationalNumber(number, dialCode) ?? number.replace('-', ' ')) : '';

/** The user's telephone numbers; an empty text where the number or its dialling code is missing. */
export const getPhoneNumbers = (profile: UserDocument['profile']) => ({
  mobile: read(profile?.tel, profile?.telCode),
  landline: read(profile?.tel2, profile?.tel2Code),
});
