import { appConfig } from '~/core/config';
import { Meteor } from '~/server/meteor';
import { requestAzureLogin } from './azureLogin';
import type { CustomLoginConfig } from './loginSettings';
import { requestOktaLogin } from './oktaLogin';
import { requestSAMLLogin } from './samlLogin';

/** The ways in through a client's own identity provider. Each says whether the user got through there. */

export const signInWithAzure = async (config: CustomLoginConfig) => {
  const token = await requestAzureLogin(config);
  if (token) await Meteor.loginWithAzure(token, appConfig().server_domain);
  return Boolean(token);
};

export const signInWithOkta = async (config: CustomLoginConfig) => {
  const tokens = await requestOktaLogin(config);
  if (tokens) await Meteor.loginWithOkta(`${config.clientId}:${tokens.accessToken}`);
  return Boolean(tokens);
};

export const signInWithSaml = async (config: CustomLoginConfig) => {
  const identity = await requestSAMLLogin(config);
  // Whoever joins the two by a vertical bar must be able to part them again.
  if (!identity || `${identity.userExternalId}${identity.condoId}`.includes('|')) return false;
  await Meteor.loginWithSAML(identity.userExternalId, identity.condoId);
  return true;
};
