import { buildSettings } from '~/core/config';
import { AttachmentService } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { clientDomain } from '~/server/signIn/keycloak';
import { type Company, getAsked, getSignupRequest, type SignUpEntries, type SignupDomainConfig } from './signUpRules';

/** The client's label in the product's domain, or in the developers'. */
const getSignupDomain = () => {
  const { developmentDomain } = buildSettings();
  return developmentDomain ? clientDomain().replace(`.${developmentDomain}`, '') : clientDomain();
};

export const getDomainConfig = () => Meteor.call<SignupDomainConfig>('get-domain-config', getSignupDomain());

/** For those whose company isn't in the list. */
const noCompany: Company = { key: '-', name: '-' };

export const getBuildingCompanies = async (condoKey: string) => [
  ...(await Meteor.call<Company[]>('get-building-companies', condoKey)),
  noCompany,
];

export interface SignupResult {
  canLogin: boolean;
  validateEmail: boolean;
}

export const createNewUser = async (domain: SignupDomainConfig, entries: SignUpEntries) => {
  const [proof] = getAsked(domain, entries).proof ? entries.files : [];
  const justifFile = proof && (await AttachmentService.uploadSingleFile('UsersJustifFiles', proof));
  return Meteor.call<SignupResult>('create-new-user', getSignupRequest(domain, entries, justifFile), entries.captcha);
};
