import type { Civility } from '~/components/CivilityFormBtns';
import { type PhoneNumber, readPhone } from '~/components/Form/PhoneField';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { getLangFromCondo } from '~/core/buildings';
import { defaultLanguages } from '~/core/people';
import { isValidEmail } from '~/core/texts';

/** What is asked of everybody for whom a manager makes an account. */
export interface NewAccount {
  civility: Civility;
  firstname: string;
  lastname: string;
  email: string;
  mobile: PhoneNumber;
  landline: PhoneNumber;
  language: string;
  /** They are invited later, at `startsAt`. */
  isDeferred: boolean;
  startsAt: number;
}

/** The steps in which a start is chosen, in minutes; it lies at least one of them ahead. */
export const startInterval = 15;
export const getEarliestStart = () => Date.now() + startInterval * 60_000;

/** People are expected to speak and to telephone as the building's country does. */
export const beginAccount = (info?: { countryIso?: string } | null): NewAccount => {
  const phone = readPhone('', getUsualCode(info));
  return {
    civility: null,
    firstname: '',
    lastname: '',
    email: '',
    mobile: phone,
    landline: phone,
    language: getLangFromCondo(info) ?? '',
    isDeferred: false,
    startsAt: getEarliestStart(),
  };
};

export const findAccountFaults = ({ firstname, lastname, email, mobile, landline, language }: NewAccount) => ({
  ...(!firstname && { firstname: 'FIRST_NAME_REQUIRED' }),
  ...(!lastname && { lastname: 'LAST_NAME_REQUIRED' }),
  ...(!isValidEmail(email) && { email: email ? 'BAD_EMAIL' : 'EMAIL_REQUIRED' }),
  ...(!mobile.isRight && { mobile: 'BAD_PHONE' }),
  ...(!landline.isRight && { landline: 'BAD_PHONE' }),
  ...(!defaultLanguages.some(({ _id }) => _id === language) && { language: 'OCCUPANTS__SELECT_DEFAULT_LANGUAGE' }),
});

const getDialCode = ({ code }: PhoneNumber) => code.replace('+', '');

/** What the server is told of managers and occupants alike. */
export const describeAccount = (account: NewAccount) => ({
  civilite: account.civility,
  firstname: account.firstname,
  lastname: account.lastname,
  email: account.email,
  phone: account.mobile.number || null,
  phoneCode: getDialCode(account.mobile),
  landline: account.landline.number || null,
  phoneCodeLandline: getDialCode(account.landline),
  language: account.language,
  deferredRegistration: account.isDeferred,
});
