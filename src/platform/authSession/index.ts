import { AuthRequest, exchangeCodeAsync, fetchDiscoveryAsync } from 'expo-auth-session';
import { dismissAuthSession, openAuthSessionAsync } from 'expo-web-browser';
import { Platform } from 'react-native';
import { openAlone } from '../modals';

export { redirectAddress } from './redirectAddress';

interface Authorisation {
  issuer: string;
  clientId: string;
  redirectAddress: string;
  scopes: string[];
  parameters?: Record<string, string>;
  /** Shares no cookies with the phone's browser. */
  isPrivate?: boolean;
}

export interface Tokens {
  accessToken: string;
  idToken?: string;
  refreshToken?: string;
  accessTokenExpirationDate?: string;
}

/** A refusal gives the address with which the provider sent the user back; a closed page gives neither. */
interface AuthorisationOutcome {
  tokens?: Tokens;
  refusal?: string;
}

const expiryOf = ({ issuedAt, expiresIn }: { issuedAt: number; expiresIn?: number }) =>
  expiresIn === undefined ? undefined : new Date((issuedAt + expiresIn) * 1000).toISOString();

/** Signs in at an OpenID Connect server, on its own page in the system's browser. */
export const authorize = async (authorisation: Authorisation): Promise<AuthorisationOutcome> => {
  const { issuer, clientId, redirectAddress: redirectUri, scopes, parameters, isPrivate } = authorisation;
  const endpoints = await fetchDiscoveryAsync(issuer);
  const request = new AuthRequest({ clientId, redirectUri, scopes, extraParams: parameters });
  const result = await openAlone(() => request.promptAsync(endpoints, { preferEphemeralSession: isPrivate }));
  if (result.type === 'error') return { refusal: result.url };
  if (result.type !== 'success' || !result.params.code) return {};
  const { accessToken, idToken, refreshToken, ...validity } = await exchangeCodeAsync(
    {
      clientId,
      redirectUri,
      code: result.params.code,
      extraParams: { code_verifier: request.codeVerifier ?? '' },
    },
    endpoints,
  );
  return { tokens: { accessToken, idToken, refreshToken, accessTokenExpirationDate: expiryOf(validity) } };
};

/** Shows a sign-in page in the system's browser, and gives the address with which it returned; nothing when closed. */
export const openSignInPage = async (address: string, returnAddress: string) => {
  // Else an iPhone closes the page only for an application's own scheme, not for a web address.
  const result = await openAlone(() => openAuthSessionAsync(address, returnAddress, { preferUniversalLinks: true }));
  return result.type === 'success' ? result.url : undefined;
};

/** On Android the page can't be closed, and the application comes back over it. */
export const closeSignInPage = () => {
  if (Platform.OS !== 'android') dismissAuthSession();
};
