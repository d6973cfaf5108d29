import { passwordValidation } from '~/core/texts';

/** What an invited person's password needs. */
export const fulfilsAllRules = (password: string) => passwordValidation.every((rule) => rule(password));

const digitRule = 1;

/** Who signs up or replaces a password may do without a digit, though the list under the field asks for one. */
export const fulfilsRulesButDigit = (password: string) =>
  passwordValidation.every((rule, place) => place === digitRule || rule(password));
