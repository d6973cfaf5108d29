import { isValidEmail } from '~/core/texts';
import type { PickedFile } from '~/server/attachments';
import { t } from '~/translations';
import { fulfilsRulesButDigit } from '../passwordRules';

/** A building that can be chosen, and what it wants to know of newcomers. */
export interface SignupBuilding {
  key: string;
  name: string;
  address: string;
  config: { company?: boolean; proofAddress?: boolean; signupCode?: boolean };
}

export interface SignupDomainConfig {
  condos: SignupBuilding[];
  /** A code stands for the building, which isn't chosen then. */
  displayAddressInput: boolean;
}

export interface Company {
  key: string;
  name: string;
}

export interface SignUpEntries {
  firstName?: string;
  lastName?: string;
  email?: string;
  password?: string;
  /** The user says that they have a building's code. */
  buildingCodeSwitch: boolean;
  buildingCode: string;
  condoKey: string;
  companyId: string;
  /** The newest first, which alone is sent. */
  files: readonly PickedFile[];
  acceptedTerms: boolean;
  acceptedPP: boolean;
  /** What the captcha said last: its token, or that something is wrong. */
  captcha: string;
}

export const nothingEntered: SignUpEntries = {
  buildingCodeSwitch: false,
  buildingCode: '',
  condoKey: '',
  companyId: '',
  files: [],
  acceptedTerms: false,
  acceptedPP: false,
  captcha: '',
};

const shortestToken = 30;
export const isCaptchaToken = (message: string) => message.length >= shortestToken;

/** The chosen building, or the only one. */
export const findSelectedCondo = ({ condos }: SignupDomainConfig, { condoKey }: Pick<SignUpEntries, 'condoKey'>) =>
  condos.length === 1 ? condos[0] : condos.find(({ key }) => key === condoKey);

/** What is asked about the building. */
export const getAsked = (
  domain: SignupDomainConfig,
  entries: Pick<SignUpEntries, 'condoKey' | 'buildingCodeSwitch'>,
) => {
  const { condos, displayAddressInput } = domain;
  const { company, proofAddress, signupCode } = findSelectedCondo(domain, entries)?.config ?? {};
  const isOnlyOne = condos.length === 1;
  const asksNothing = isOnlyOne && !displayAddressInput && !company && !proofAddress && !signupCode;
  const hasSwitch = !asksNothing && !displayAddressInput && !(isOnlyOne && signupCode);
  const isByCode = hasSwitch && entries.buildingCodeSwitch;
  return {
    hasSwitch,
    isByCode,
    code: displayAddressInput || isByCode || Boolean(signupCode),
    condo: !isByCode && !displayAddressInput && condos.length > 1,
    company: !isByCode && Boolean(company),
    proof: !isByCode && Boolean(proofAddress),
  };
};

const isBuildingKnown = (domain: SignupDomainConfig, entries: SignUpEntries) => {
  const asked = getAsked(domain, entries);
  if (asked.code && !entries.buildingCode) return false;
  if (domain.displayAddressInput || asked.isByCode) return true;
  if (asked.condo && !findSelectedCondo(domain, entries)) return false;
  return !(asked.company && !entries.companyId) && !(asked.proof && entries.files.length === 0);
};

/** Whether everything that is asked for has an answer. A build without a captcha leaves the decision to the server. */
export const isComplete = (domain: SignupDomainConfig, entries: SignUpEntries, hasCaptcha: boolean) => {
  const { firstName, lastName, email = '', password = '', acceptedTerms, acceptedPP, captcha } = entries;
  return (
    isValidEmail(email) &&
    fulfilsRulesButDigit(password) &&
    (!hasCaptcha || isCaptchaToken(captcha)) &&
    Boolean(firstName && lastName && acceptedTerms && acceptedPP) &&
    isBuildingKnown(domain, entries)
  );
};

/** The account as the server takes it; members without a value aren't sent. */
export const getSignupRequest = (domain: SignupDomainConfig, entries: SignUpEntries, justifFile?: string) => {
  const asked = getAsked(domain, entries);
  return {
    firstname: entries.firstName,
    lastname: entries.lastName,
    email: entries.email,
    buildingId: asked.isByCode ? undefined : findSelectedCondo(domain, entries)?.key,
    password: entries.password,
    from: 'mobile',
    lang: t('LANG'),
    signupCode: asked.code ? entries.buildingCode : undefined,
    company: asked.company ? entries.companyId : undefined,
    justifFile,
  };
};
