import { findServersAt } from '~/core/config/testing/findServersAt';
import { until } from '~/server/meteor/testing/until';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;
let application: ReturnType<typeof loadApplication>;
const roots: (string | undefined)[] = [];
const storageKey = 'meteor.session.regularLogin';

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('.') as typeof import('.')),
  ...(require('~/core/config') as typeof import('~/core/config')),
  ...(require('~/core/state') as typeof import('~/core/state')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/platform/storage') as typeof import('~/platform/storage')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
});

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  application = loadApplication();
  application.provideNavigator({
    startSinglePageApp: async (root: string | undefined) => roots.push(root),
  } as never);
  await application.Dovralink.init();
});
afterAll(async () => {
  await application.Meteor.disconnect();
  await building.stop();
});
beforeEach(() => {
  roots.length = 0;
});

const session = { id: 'u', token: 'unknown to the server', rememberMe: true, tokenExpires: Date.now() + 3_600_000 };

test.each([
  ['no stored session', null],
  ['one that cannot be read', 'not a record'],
  ['one without a login', JSON.stringify({ token: null })],
  ['one that has expired', JSON.stringify({ ...session, tokenExpires: 1 })],
  ['one that the server refuses', JSON.stringify(session)],
])('with %s the application starts at the login root', async (_, stored) => {
  const { Dovralink, deviceStorage } = application;
  if (stored) await deviceStorage.setItem(storageKey, stored);
  await Dovralink.tryAutoLogin();
  expect(roots).toEqual(['login.home']);
});

test('a login is resumed at the next start, until its user signs out', async () => {
  const { Dovralink, Meteor, deviceStorage } = application;
  await Dovralink.login(' occupant@brightlane.test ', 'building');
  await Dovralink.tryAutoLogin();
  expect(roots).toEqual([undefined, undefined]);
  expect(Meteor.user.role).toBe('occupant');

  await Dovralink.logout();
  expect(roots.slice(2)).toEqual(['logout', 'login.home']);
  expect((await deviceStorage.getAllKeys()).filter((key) => key.startsWith('meteor.session'))).toEqual([]);
  await Dovralink.tryAutoLogin();
  expect(roots.at(-1)).toBe('login.home');
});

test('a session that was ended elsewhere leads to the login root at the next reconnection', async () => {
  const { Dovralink, Meteor, appConfig, getMeteor, getNewStore } = application;
  await Dovralink.login('occupant@brightlane.test', 'building');
  const elsewhere = getMeteor();
  await elsewhere.connect(`${appConfig().websocket_domain}/websocket`, {}, getNewStore());
  await elsewhere.tryAutoLogin(true, Meteor.token);
  await elsewhere.logout();
  await elsewhere.disconnect();

  Meteor.reconnect();
  await until(() => roots.length === 2);
  expect(roots).toEqual([undefined, 'login.home']);
  expect(Meteor.user).toEqual({});
});

test('started without a network, the application learns how people sign in once there is one', async () => {
  const { Dovralink, Meteor } = application;
  Dovralink.isKnown = false;
  await building.stop();
  await until(() => !Meteor.getStatus().connected);
  await Dovralink.tryAutoLogin();
  expect([roots, Dovralink.isKnown]).toEqual([['login.home'], false]);
  await building.start();
  await until(() => Dovralink.isKnown);
});
