/*
 * Plays the servers at which people say who they are: a page asks for an email address, and the
 * answer returns to the application in the query of an address. With OpenID Connect that is a
 * code, which `giveTokens` exchanges for tokens; with SAML it is the proof of identity itself. The
 * module holds no state of its own: `createCode` and `readCode` carry the address and the
 * challenge from one step to the next.
 */
import { createHash } from 'node:crypto';
import type { Building } from '../building/building.mts';
import { condoIdsIn } from '../building/condos.mts';
import { createCode, proveIdentity, readCode, readIdentity } from '../building/identities.mts';
import { findByAddress } from '../building/people.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf, seeOther } from './html.mts';
import { clientId, providerAt, signInSettingsRoutes } from './signInSettings.mts';

/**
 * Keeps the query that the address already has, and replaces values of the same name. Missing
 * values are left out, so an absent `state` doesn't come back as the text "undefined".
 */
const withQuery = (address: string, values: Record<string, string | null | undefined>) => {
  const url = new URL(address);
  for (const [name, value] of Object.entries(values)) if (value) url.searchParams.set(name, value);
  return url.href;
};

const askWhoSignsIn: Route = (_building, { url }) => {
  const { login_hint = '', state, forgotPasswordCallback } = Object.fromEntries(url.searchParams);
  // Prepared with the page, since this link goes straight back to the application without passing
  // through `sendBack`.
  const forgotten = forgotPasswordCallback && withQuery(forgotPasswordCallback, { error: 'forgotPassword', state });
  return pageOf(
    'Who are you?',
    `<form method="post">
      <p><label>Email <input name="address" type="email" value="${escapeHtml(login_hint)}" required autofocus></label>
      <p><button name="answer" value="yes">Sign in</button>
      <button name="answer" value="no" formnovalidate>Cancel</button>
    </form>${forgotten ? `<p><a href="${escapeHtml(forgotten)}">Forgot your password?</a>` : ''}`,
  );
};

type Identify = (address: string, url: URL, building: Building) => Record<string, string>;

/**
 * The challenge travels with the code, so that the token request can be checked against it. It is
 * null if the application sent none.
 */
const withCode: Identify = (address, url) => ({ code: createCode(address, url.searchParams.get('code_challenge')) });
/**
 * There is no exchange in this way, so the proof goes into the address at once. A person who is
 * unknown or has no condo gets `none`.
 */
const withExternalId: Identify = (address, _url, building) => ({
  userExternalId: proveIdentity(address),
  condoId: findByAddress(building, address)?.condos[0] ?? 'none',
});

/**
 * Inside the application a browser doesn't tell it where the page leads, as a phone does: so the page tells that itself,
 * and leads nowhere.
 */
export const leadTo = (location: string, { headers }: Request) =>
  headers.get('sec-fetch-dest') === 'iframe'
    ? pageOf('Signed in', `<script>parent.postMessage({ address: ${JSON.stringify(location)} }, '*')</script>`)
    : seeOther(location);

/** Sends the user back to the application, with who it is or with a refusal. */
const sendBack =
  (identify: Identify): Route =>
  async (building, { url, request }) => {
    const { address, answer } = await readForm(request);
    // The form posts to the page's own address, so the query of the first request is still here.
    // `state` goes back unchanged, by which the application can match the answer to its request.
    const { redirect_uri = `http://brightlane.localhost:${url.port}/`, state } = Object.fromEntries(url.searchParams);
    // Only the button "Sign in" sends `yes`; anything else counts as a refusal.
    const outcome = answer === 'yes' ? identify(String(address), url, building) : { error: 'access_denied' };
    return leadTo(withQuery(redirect_uri, { ...outcome, state }), request);
  };

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

/**
 * Exchanges a code for tokens. A code that can't be read leaves `address` undefined and gives the
 * same error as a wrong verifier.
 */
const giveTokens: Route = async (_building, { url, request }) => {
  const { code, code_verifier: verifier } = await readForm(request);
  const { address, challenge } = readCode(String(code)) ?? {};
  // The check of PKCE: the hash of the verifier must be the challenge that came with the code. If
  // the challenge was made from "mine" and "stolen" is sent, the hashes differ and the answer is a
  // 400. A code without a challenge needs no verifier.
  const isProven = !challenge || challenge === createHash('sha256').update(String(verifier)).digest('base64url');
  if (!address || !isProven) return Response.json({ error: 'invalid_grant' }, { status: 400 });
  const now = Math.floor(Date.now() / 1000);
  // Times in a JWT are whole seconds, not milliseconds. The 3600 here must agree with `expires_in`
  // below.
  const claims = { iss: providerAt(url), aud: clientId, sub: address, email: address, iat: now, exp: now + 3600 };
  // The ID token is unsigned: its algorithm is `none`, and nothing follows the last dot, which
  // still has to be there for the three parts of a JWT.
  return Response.json({
    token_type: 'Bearer',
    access_token: proveIdentity(address),
    refresh_token: proveIdentity(address),
    id_token: `${encode({ alg: 'none' })}.${encode(claims)}.`,
    expires_in: 3600,
  });
};

/** The regions in which the user has an account. */
const giveServerList: Route = (_building, { url, request }) => {
  // Takes the access token that `giveTokens` handed out, without the name of the scheme in front.
  const proof = request.headers.get('authorization')?.replace('Bearer ', '') ?? '';
  if (!readIdentity(proof)) return new Response('Not signed in', { status: 401 });
  return Response.json({
    data: {
      domainServer: `localhost:${url.port}`,
      entityName: 'Europe',
      siblingServerConfigs: [
        { domainServer: `second.localhost:${url.port}`, entityName: 'America', condoIds: condoIdsIn('second') },
      ],
    },
  });
};

/** Plays every identity provider: OpenID Connect for "okta" and "vlx", and the pages of "azure" and "saml". */
export const identityProviderRoutes: Record<string, Route> = {
  ...signInSettingsRoutes,
  'GET /.well-known/openid-configuration': (_building, { url }) => {
    // The same function gives the `iss` of the ID tokens, because clients compare the two.
    const issuer = providerAt(url);
    return Response.json({
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      token_endpoint: `${issuer}/token`,
      response_types_supported: ['code'],
      code_challenge_methods_supported: ['S256'],
    });
  },
  'GET /authorize': askWhoSignsIn,
  'POST /authorize': sendBack(withCode),
  'POST /token': giveTokens,
  'GET /azure/oauth2/v2.0/authorize': askWhoSignsIn,
  'POST /azure/oauth2/v2.0/authorize': sendBack(withCode),
  'GET /saml': askWhoSignsIn,
  'POST /saml': sendBack(withExternalId),
  'GET /server-config/user': giveServerList,
  'POST /user/logout': () => new Response(),
};
