/*
 * Tries each way of signing in against a building in this process, mostly up to the user that a
 * device then holds. Each test first calls `chooseWay`, because all of them share one building.
 * `answerPage` then plays the user at the provider's page, and `getAccessToken` plays an
 * application that exchanges a code for a token.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { openLocalBuilding } from '../localBuilding.mts';
import { connectDevice, type Device } from '../realtime/testDevice.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let device: Device;
before(async () => {
  // Without a port it takes a free one, so it doesn't collide with a building that is already
  // open.
  local = await openLocalBuilding();
});
// A device for each test, so that the count of one user can't include somebody from the test
// before.
beforeEach(async () => {
  device = await connectDevice(local.port);
});
afterEach(() => device.disconnect());
after(() => local.close());

const email = 'traveller@brightlane.test';
const addressOf = (host: string, path = '') => `http://${host}.localhost:${local.port}/${path}`;
/**
 * The redirect must not be followed: its address holds the result, and may lead to `test.app:`,
 * which can't be fetched. URLSearchParams as a body makes it a form that `readForm` can read.
 */
const post = (address: string, fields: Record<string, string>) =>
  fetch(address, { method: 'POST', body: new URLSearchParams(fields), redirect: 'manual' });

/** Chooses how people sign in, and gives the settings that the application then gets. */
const chooseWay = async (signIn: string) => {
  await post(addressOf('idp'), { signIn });
  const settings = await fetch(addressOf('api', 'ext-auth?platform=mobile'));
  return (await settings.json()) as Record<string, string>;
};

/** Answers the provider's page, and gives what it sends back to the application. */
const answerPage = async (page: string, answer = 'yes') => {
  const { headers } = await post(page, { address: email, answer });
  // A page that doesn't redirect has no such header, and `new URL` then fails the test.
  return Object.fromEntries(new URL(headers.get('location') ?? '').searchParams);
};

/** The way through an OpenID Connect server, as far as its access token. */
const getAccessToken = async (issuer: string, verifier = 'a long secret', sentVerifier = verifier) => {
  // The slash in front puts the path at the root of the host, whatever path the issuer has.
  const description = await fetch(new URL('/.well-known/openid-configuration', issuer));
  const endpoints = (await description.json()) as Record<string, string>;
  const challenge = createHash('sha256').update(verifier).digest('base64url');
  // The challenge is made from `verifier`, but the token request carries `sentVerifier`. They
  // differ only where a test plays an application that took somebody else's code.
  const query = new URLSearchParams({ redirect_uri: 'test.app:/callback', state: 'x', code_challenge: challenge });
  const { code = '', state } = await answerPage(`${endpoints.authorization_endpoint}?${query}`);
  assert.equal(state, 'x');
  const answer = await post(endpoints.token_endpoint ?? '', { code, code_verifier: sentVerifier });
  // A refusal has `error` instead of a token, and so gives an empty text.
  return ((await answer.json()) as Record<string, string>).access_token ?? '';
};

test('people sign in with a password unless another way is chosen', async () => {
  assert.deepEqual(await chooseWay('password'), {});
});

test('Okta: the access token signs in, but only for the application that asked for it', async () => {
  const { baseUrl = '', clientId } = await chooseWay('okta');
  // The code belongs to the challenge of "mine", so the hash of "stolen" doesn't match and no
  // token comes back.
  assert.equal(await getAccessToken(baseUrl, 'mine', 'stolen'), '');
  await device.call('ssLoginWithOKTA', { jwt: `${clientId}:${await getAccessToken(baseUrl)}` });
  assert.equal(device.held('users').length, 1);
});

test('Azure: the code is exchanged at the API server', async () => {
  const { authority } = await chooseWay('azure');
  // Nothing has to listen on this port, since the redirect is only read.
  const { code } = await answerPage(`${authority}/oauth2/v2.0/authorize?redirect_uri=http://localhost:30662`);
  const accessToken = await (await fetch(addressOf('api', `ext-auth/getToken?authCode=${code}`))).text();
  await device.call('ssLoginWithAzure', { accessToken, subdomain: addressOf('mobile') });
  assert.equal(device.held('users').length, 1);
});

test('SAML: the page gives the identity; a made-up one is refused', async () => {
  const { authority = '' } = await chooseWay('saml');
  // The whole answer is compared: no `state` was sent, so none may come back, and no identity
  // either.
  assert.deepEqual(await answerPage(authority, 'no'), { error: 'access_denied' });
  const { userExternalId, condoId } = await answerPage(authority);
  // The bare address takes the place of the proof, while the condo stays right, so the refusal can
  // only be about the identity.
  const madeUp = { userExternalId: email, condoId };
  await assert.rejects(device.call('ssLoginWithSAML', madeUp), { reason: 'Email is not registered' });
  await device.call('ssLoginWithSAML', { userExternalId, condoId });
  assert.equal(device.held('users').length, 1);
});

test("the product's own sign-on names the regions, and its token signs in to each", async () => {
  const { authority = '', vlxUrl } = await chooseWay('vlx');
  // The token is fetched once and used three times: for the list of regions and for signing in to
  // both of them.
  const vlxToken = await getAccessToken(authority);
  const answer = await fetch(`${vlxUrl}/server-config/user`, { headers: { authorization: `Bearer ${vlxToken}` } });
  const { data } = (await answer.json()) as { data: { siblingServerConfigs: { condoIds: string[] }[] } };

  // Another region of the same process, with a building of its own.
  const elsewhere = await connectDevice(local.port, 'second');
  for (const region of [device, elsewhere]) {
    await region.call('login', { vlxToken });
    await region.subscribe('default');
  }
  const idsElsewhere = elsewhere.held('condos').map(({ id }) => id);
  // The order counts too: the provider's list must name the condos as the region itself gives
  // them.
  assert.deepEqual(idsElsewhere, data.siblingServerConfigs[0]?.condoIds);
  // Without this the check above would also hold if both regions had the same condos.
  assert.ok(device.held('condos').every(({ id }) => !idsElsewhere.includes(id)));
  // `afterEach` knows only the device of the first region.
  await elsewhere.disconnect();
});
