import '../../../building-server/localhost.cjs';
import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { appConfig, regions } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { openScriptedServer } from '~/server/meteor/testing/scriptedServer';
import { until } from '~/server/meteor/testing/until';
import { VlxMeteor } from '~/server/session';
import { Dovralink } from '.';
import { loginSettings } from './loginSettings';

/** What the user does on the provider's page, which comes back with this query; without one it was closed. */
let mockAnswer: (state: string | null) => string | undefined;
jest.mock('expo-web-browser', () => ({
  openAuthSessionAsync: async (address: string, returnAddress: string) => {
    const query = mockAnswer(new URL(address).searchParams.get('state'));
    return query === undefined ? { type: 'dismiss' } : { type: 'success', url: `${returnAddress}?${query}` };
  },
}));
const signInThere = (state: string | null) => `code=granted&state=${state}`;

let realtime: Awaited<ReturnType<typeof openScriptedServer>>;
let refusal: string | undefined;
let web: Server;
const requests: string[] = [];
const serverList = { domainServer: '', entityName: 'Main' };
const modal = { answer: (_properties: Record<string, (value?: unknown) => void>) => undefined as unknown };
const roots: (string | undefined)[] = [];
let closings = 0;

const logins = () =>
  realtime.received.flatMap(({ method, params }) => (/login/i.test(String(method)) ? [[method, params]] : []));

beforeAll(async () => {
  realtime = await openScriptedServer(({ id, msg, method }, send) => {
    if (msg === 'sub') return send({ msg: 'ready', subs: [id] });
    if (refusal && /login/i.test(String(method))) return send({ msg: 'result', id, error: { reason: refusal } });
    const user = { profile: {}, condos: ['c'], role: 'occupant' };
    if (/login/i.test(String(method))) send({ msg: 'added', collection: 'users', id: 'u', fields: user });
    send({ msg: 'result', id, result: { id: 'u', token: 't', tokenExpires: { $date: Date.now() + 3_600_000 } } });
  });
  const realtimePort = new URL(realtime.url).port;
  serverList.domainServer = `localhost:${realtimePort}`;
  web = createServer((request, response) => {
    const { host } = request.headers;
    const answers: Record<string, object> = {
      '/.well-known/openid-configuration': {
        authorization_endpoint: `http://${host}/authorize`,
        token_endpoint: `http://${host}/token`,
      },
      '/token': { access_token: 'access', id_token: 'identity', refresh_token: 'refresh', token_type: 'bearer' },
      '/server-config/user': { data: serverList },
    };
    requests.push(`${request.method} ${request.url}`);
    response.setHeader('content-type', 'application/json');
    const answer = answers[String(request.url)] ?? 'azure';
    response.end(typeof answer === 'string' ? answer : JSON.stringify(answer));
  }).listen(0);
  await once(web, 'listening');
  Object.assign(process.env, {
    EXPO_PUBLIC_BUILD: 'local',
    EXPO_PUBLIC_DOMAIN: `localhost:${realtimePort}`,
    EXPO_PUBLIC_WEB_HOST: `acme.localhost:${realtimePort}`,
    EXPO_PUBLIC_IOS_BUNDLE: 'test.acme',
  });
  provideNavigator({
    startSinglePageApp: async (root: string | undefined) => roots.push(root),
    popToRoot: async () => closings++,
    dismissAllModals: async () => closings++,
    showModal: async ({ passProps }: { passProps: never }) => modal.answer(passProps),
  } as never);
  await VlxMeteor._onLogin();
});
afterAll(async () => {
  await Dovralink.logout();
  await Meteor.disconnect();
  realtime.close();
  web.closeAllConnections();
  web.close();
});

const webHost = () => `localhost:${(web.address() as AddressInfo).port}`;

const use = (config: object) => {
  const address = `http://${webHost()}`;
  const shared = { clientId: 'phone', authority: address, baseUrl: `${address}/path`, vlxUrl: address };
  loginSettings.customLoginConfig = { ...shared, ...config };
};

test('the own single sign-on signs in, once its page has been through, and leaves nothing after the logout', async () => {
  use({ type: 'vlx' });
  mockAnswer = signInThere;
  expect(await Dovralink.loginWithKeycloak('me@acme.test')).toBe(true);
  expect(logins()).toEqual([['login', [{ vlxToken: 'access' }]]]);
  expect(roots).toEqual([undefined]);
  expect(await deviceStorage.getAllKeys()).toContain('VLX_LOGIN_STATE');

  // A cancelled page must not sign in the user before.
  mockAnswer = () => undefined;
  expect(await Dovralink.loginWithKeycloak('other@acme.test')).toBe(undefined);
  mockAnswer = () => 'error=forgotPassword';
  expect(await Dovralink.loginWithKeycloak('other@acme.test')).toBe('forgotPassword');
  expect(logins()).toHaveLength(1);

  await Dovralink.logout();
  await until(() => requests.includes('POST /user/logout'));
  expect((await deviceStorage.getAllKeys()).filter((key) => /^meteor.session|VLX/.test(key))).toEqual([]);
});

test('a device that can keep nothing lets people in all the same', async () => {
  use({ type: 'vlx' });
  mockAnswer = signInThere;
  const warnings = jest.spyOn(console, 'warn').mockReturnValue();
  const writing = jest.spyOn(deviceStorage, 'setItem').mockRejectedValue(new Error('full'));
  expect(await Dovralink.loginWithKeycloak('me@acme.test')).toBe(true);
  await Dovralink.logout();
  for (const spy of [writing, warnings]) spy.mockRestore();
});

test('the screens of a sign-up close once the single sign-on has let its user through', async () => {
  use({ type: 'vlx' });
  mockAnswer = () => undefined;
  await Dovralink.login('me@acme.test', 'chosen', true, true);
  expect(closings).toBe(0);
  mockAnswer = signInThere;
  await Dovralink.login('me@acme.test', 'chosen', true, true);
  expect(closings).toBe(2);
  await Dovralink.logout();
});

test("a user whom the region's server refuses is back at the build's own server", async () => {
  const former = appConfig().server_domain;
  use({ type: 'vlx' });
  mockAnswer = signInThere;
  jest.spyOn(console, 'warn').mockReturnValueOnce();
  serverList.domainServer = `second.${serverList.domainServer}`;
  refusal = 'Account not found';
  expect(await Dovralink.loginWithKeycloak('me@acme.test')).toBe(false);
  refusal = undefined;
  expect([appConfig().server_domain, DovraPortal.availableRegions]).toEqual([former, []]);
});

test.each([
  ['okta', undefined, ['ssLoginWithOKTA', [{ jwt: 'phone:access' }]]],
  [
    'saml',
    { onDone: { userExternalId: 'me', condoId: 'c' } },
    ['ssLoginWithSAML', [{ userExternalId: 'me', condoId: 'c' }]],
  ],
  ['saml', { onDone: { userExternalId: 'me|c', condoId: 'd' } }, undefined],
  ['saml', { onDone: undefined }, undefined],
  ['azure', { onDone: undefined }, undefined],
])('a client with %s signs in with what its page gives: %j', async (type, given, login) => {
  use({ type });
  mockAnswer = signInThere;
  modal.answer = (properties) => {
    for (const [name, value] of Object.entries(given ?? {})) properties[name]?.(value);
  };
  const before = logins().length;
  await Dovralink.handleLogin();
  expect(logins()[before]).toEqual(login);
});

test('the code of an Azure page is exchanged for a token, encoded once', async () => {
  use({ type: 'azure.v2' });
  regions.selected = { apiServerUrl: webHost(), companyBackendMobileApi: 'm', id: 'r' } as typeof regions.selected;
  modal.answer = ({ onDone }) => onDone?.('a%2Fcode');
  await Dovralink.handleLogin();
  expect(requests.at(-1)).toBe(
    'GET /ext-auth/getToken?platform=mobile&authCode=a%2Fcode&authCodeRedirect=http%3A%2F%2Flocalhost%3A30662',
  );
  const { server_domain } = appConfig();
  expect(logins().at(-1)).toEqual(['ssLoginWithAzure', [{ accessToken: 'azure', subdomain: server_domain }]]);
  regions.selected = null;
});

test('an address that the server does not know is told, and the next attempt is free', async () => {
  use({ type: 'okta' });
  mockAnswer = signInThere;
  refusal = 'Email is not registered';
  await expect(Dovralink.handleLogin()).rejects.toThrow('BAD_EMAIL');
  refusal = undefined;
  await Dovralink.handleLogin();
  expect(logins().at(-1)?.[0]).toBe('ssLoginWithOKTA');
});
