import '../../../building-server/localhost.cjs';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { openScriptedServer } from '~/server/meteor/testing/scriptedServer';
import { until } from '~/server/meteor/testing/until';
import { Dovralink } from '.';
import { singleSignOn } from './keycloak';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
const roots: [root: string | undefined, properties?: object][] = [];
const storageKey = 'meteor.session.regularLogin';
const stored = { id: 'u', token: 'kept', rememberMe: true, tokenExpires: Date.now() + 3_600_000 };

/** What the server says to a resumption and to the publication "default"; with null it says nothing. */
let loginError: object | null | undefined;
let publicationError: object | undefined;
let condos: string[];

beforeAll(async () => {
  server = await openScriptedServer(({ msg, id, method }, send) => {
    if (msg === 'sub')
      send(publicationError ? { msg: 'nosub', id, error: publicationError } : { msg: 'ready', subs: [id] });
    if (method !== 'login') return send({ msg: 'result', id });
    if (loginError) return send({ msg: 'result', id, error: loginError });
    if (loginError === null) return;
    send({ msg: 'added', collection: 'users', id: 'u', fields: { profile: {}, condos, role: 'occupant' } });
    send({ msg: 'result', id, result: { id: 'u', token: 'new', tokenExpires: { $date: stored.tokenExpires } } });
  });
  findServersAt(Number(new URL(server.url).port));
  provideNavigator({
    startSinglePageApp: async (...root: [string | undefined, object?]) => roots.push(root),
  } as never);
  jest.spyOn(console, 'warn').mockReturnValue();
  await Dovralink.init();
});
beforeEach(async () => {
  [loginError, publicationError, condos] = [undefined, undefined, ['c']];
  roots.length = server.received.length = 0;
  await deviceStorage.setItem(storageKey, JSON.stringify(stored));
});
afterEach(() => Dovralink.logout());
afterAll(async () => {
  await Meteor.disconnect();
  server.close();
});

const countLogins = () => server.received.filter(({ method }) => method === 'login').length;
const readStored = async () => JSON.parse((await deviceStorage.getItem(storageKey)) ?? 'null')?.token;
const waitingForServer = ['logout', { isWaiting: true }];

test.each([
  ['is at fault', { error: 500 }],
  ['says nothing', null],
])('while the server %s, the no-network page stands and the session stays', async (_, error) => {
  loginError = error;
  const start = Dovralink.tryAutoLogin();
  await until(() => roots.length);
  expect([roots, await readStored()]).toEqual([[waitingForServer], 'kept']);
  loginError = undefined;
  if (error === null) server.devices.at(-1)?.terminate();
  await start;
  expect(roots).toEqual([waitingForServer, [undefined]]);
});

test('a server that refuses the buildings and rights leads to the login root, and is asked again at the next start', async () => {
  publicationError = { error: 500 };
  await Dovralink.tryAutoLogin();
  expect([roots, countLogins(), await readStored()]).toEqual([[['login.home', undefined]], 1, 'new']);
  expect(Meteor.userId).toBeUndefined();
  publicationError = undefined;
  await Dovralink.tryAutoLogin();
  expect(roots.at(-1)).toEqual([undefined]);
});

test('a user without a building is told, and gets in with the first one', async () => {
  condos = [];
  const start = Dovralink.tryAutoLogin();
  await until(() => roots.length);
  expect(roots).toEqual([['logout', { hasNoBuilding: true }]]);
  server.send({ msg: 'changed', collection: 'users', id: 'u', fields: { condos: ['c'] } });
  await start;
  expect(roots.slice(1)).toEqual([[undefined]]);
});

test("after a refusal of another tenant's user, the main tenant's sign-in is back", async () => {
  Dovralink.defaultLoginConfig = { secondary: { type: 'vlx' } };
  await singleSignOn.hold({ accessToken: 'token' });
  loginError = { error: 403 };
  await Dovralink.tryAutoLogin();
  expect([roots, Dovralink.VLXenabled]).toEqual([[['login.home', undefined]], false]);
});
