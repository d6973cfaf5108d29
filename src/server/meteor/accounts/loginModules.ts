import type { MeteorLoginResult } from '../types';

/** Sends a login method; a refusal fails with the server's error. */
export type CallLogin = (method: string, ...payload: object[]) => Promise<MeteorLoginResult | undefined>;

/** A way to sign in with what an identity provider gave. */
type LoginModule = (call: CallLogin, credentials: string, detail?: string) => ReturnType<CallLogin>;
export type LoginModules = Record<string, LoginModule>;

/** The product's own single sign-on, which every region's server knows. */
export const regionLogin: LoginModules = {
  vlx: (call, vlxToken) => call('login', { vlxToken }),
};

export const allLogins: LoginModules = {
  ...regionLogin,
  ms: (call, email) => call('ssLoginWithMS', { email }),
  okta: (call, jwt) => call('ssLoginWithOKTA', { jwt }),
  azure: (call, accessToken, subdomain) => call('ssLoginWithAzure', { accessToken, subdomain }),
  saml: (call, userExternalId, condoId) => call('ssLoginWithSAML', { userExternalId, condoId }),
};
