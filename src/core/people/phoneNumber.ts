import { parsePhoneNumberFromString } from 'libphonenumber-js/max';

const withCode = (number: string, dialCode: string) => `+${dialCode.replace('+', '')} ${number}`;

/** Nothing for a number that isn't valid. */
export const getInternationalNumber = (number: string, dialCode: string) => {
  const parsed = parsePhoneNumberFromString(withCode(number, dialCode), 'FR');
  return parsed?.isValid() ? parsed.formatInternational().replaceAll('-', ' ') : undefined;
};

/**
 * A number in its international form; one that isn't valid as it was typed, after its dialling code. Without a code the
 * number stands alone.
 */
export const getPhoneNumber = (number?: string | null, dialCode?: string | null) => {
  if (!number || !dialCode) return number ?? '';
  return getInternationalNumber(number, dialCode) ?? withCode(number, dialCode).replace('-', ' ');
};

const parse = (phone: string) => {
  try {
    return parsePhoneNumberFromString(phone);
  } catch (error) {
    console.warn('A telephone number could not be read', error);
    return undefined;
  }
};

/** For a number in its international form. A type that is either counts as a fixed line. */
export const isMobile = (phone?: string) => Boolean(phone) && parse(phone ?? '')?.getType() === 'MOBILE';

/** For a dialling code and a number, or a number in its international form. */
export const validatePhone = (codeOrPhone?: string, number?: string) => {
  if (!codeOrPhone) return false;
  return parse(number === undefined ? codeOrPhone : `+${codeOrPhone}${number}`)?.isValid() ?? false;
};

/** The international form, or the number alone when its code isn't known. */
export const getPhoneWithCode = (code?: string | null, number?: string | null) => {
  if (!number) return undefined;
  return code ? `+${code.trim()} ${number.trim()}` : number.trim();
};

/** Takes a number in its international form apart; nothing for one that isn't valid. */
export const splitPhoneNumber = (phone?: string | null) => {
  if (!phone || !parsePhoneNumberFromString(phone, 'FR')?.isValid()) return {};
  const plain = phone.replace('+', '');
  const blank = plain.indexOf(' ');
  return { telCode: plain.slice(0, Math.max(blank, 0)), tel: plain.slice(blank + 1) };
};

interface PhoneFields {
  /** Without its "+". */
  telCode?: string | null;
  tel?: string | null;
  tel2Code?: string | null;
  tel2?: string | null;
}

export interface PhoneCheck {
  /** Whether the numbers are valid. */
  mobile: boolean;
  landline: boolean;
  mobile_num?: string;
  landline_num?: string;
  canSeeMobile: boolean;
  canSeeLandline: boolean;
}

/** People mix up their two numbers: whether the mobile one stands in the other's place. */
export const areMixedUp = (mobile?: string, landline?: string) => isMobile(landline) && !isMobile(mobile);

/** Whether somebody's numbers are valid, and which of two is the mobile one. */
export const checkPhone = ({ telCode, tel, tel2Code, tel2 }: PhoneFields, withNumbers = false): PhoneCheck => {
  const first = { phone: getPhoneWithCode(telCode, tel), isValid: validatePhone(telCode ?? '', tel ?? '') };
  const second = { phone: getPhoneWithCode(tel2Code, tel2), isValid: validatePhone(tel2Code ?? '', tel2 ?? '') };
  const [mobile, landline] = first.phone && areMixedUp(first.phone, second.phone) ? [second, first] : [first, second];
  return {
    mobile: mobile.isValid,
    landline: landline.isValid,
    ...(withNumbers && { mobile_num: mobile.phone, landline_num: landline.phone }),
    canSeeMobile: true,
    canSeeLandline: true,
  };
};
