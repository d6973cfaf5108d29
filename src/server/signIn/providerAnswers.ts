// What an identity provider's page says by the addresses that it leads to.

/** The value as it is written in the address. */
const readParameter = (url: string, name: string) => new RegExp(`[?&]${name}=([^&#]+)`).exec(url)?.[1];

/** Any other page could make up an answer: where the provider was told the way back, only that address gives one. */
const isWayBack = (url: string, pageAddress: string) => {
  const given = readParameter(pageAddress, 'redirect_uri');
  if (!given) return true;
  const wayBack = decodeURIComponent(given).replace(/\/$/, '');
  return url.startsWith(wayBack) && /^($|[/?#])/.test(url.slice(wayBack.length));
};

export const isRefusal = (url: string) => url.includes('error=access_denied');

/** The authorisation code, from the way back of the page at `pageAddress`. */
export const readCode = (url: string, pageAddress: string) =>
  isWayBack(url, pageAddress) ? readParameter(url, 'code') : undefined;

/** Who the identity provider says that the user is. */
export interface SamlIdentity {
  userExternalId: string;
  condoId: string;
}

/** The server takes the identity as it is, so it must not come over a connection that anybody can write into. */
export const readIdentity = (url: string, pageAddress: string, allowsPlainHttp = false): SamlIdentity | undefined => {
  if (!isWayBack(url, pageAddress) || !(allowsPlainHttp || url.startsWith('https://'))) return undefined;
  const [userExternalId, condoId] = ['userExternalId', 'condoId'].map(
    (name) => readParameter(url, name)?.split('=')[0],
  );
  return userExternalId && condoId ? { userExternalId, condoId } : undefined;
};
