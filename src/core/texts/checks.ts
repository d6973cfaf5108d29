import { t } from '~/translations';

const word = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const ipAddress = String.raw`\[\d{1,3}(\.\d{1,3}){3}\]`;
const email = new RegExp(`^(${word}(\\.${word})*|".+")@(${ipAddress}|([a-z\\d-]+\\.)+[a-z]{2,})$`);

export const isValidEmail = (text: string) => email.test(text.toLowerCase());

export const isTextContainsUrl = (text: string) => /(https?|ftp):\/\/\S/i.test(text);

/** Whether a page can be opened there. A server may give nothing, or the text of an error, where it should give one. */
export const isWebAddress = (text: unknown): text is string => typeof text === 'string' && /^https?:\/\//i.test(text);

/** Tabs and line breaks count as content. */
export const isTextEmptyOrSpaces = (text?: string) => !text || /^ *$/.test(text);

/** What a password needs; the text at the same place in `passwordValidationRules` tells it to the user. */
export const passwordValidation = [
  (password: string) => password.length > 7,
  (password: string) => /\d/.test(password),
  (password: string) => /[a-z]/.test(password),
  (password: string) => /[A-Z]/.test(password),
  (password: string) => /[!@#$%^&*]/.test(password),
];
export const passwordValidationRules = [
  t('BAD_PASSWORD_R1'),
  t('BAD_PASSWORD_R2'),
  t('BAD_PASSWORD_R3'),
  t('BAD_PASSWORD_R4'),
  t('BAD_PASSWORD_R5'),
];
