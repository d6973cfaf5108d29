import { checkUserHasRight, getSelectedCondoId, isModuleAvailable } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { getNewStore } from '~/core/state';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { getMeteor, Meteor } from '~/server/meteor';
import { until } from '~/server/meteor/testing/until';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { Dovralink } from '.';

let building: Awaited<ReturnType<typeof startBuilding>>;
const roots: (string | undefined)[] = [];
/** Runs when the home screen opens. */
let onHome = () => {};
const storageKey = 'meteor.session.regularLogin';

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  provideNavigator({
    async startSinglePageApp(root: string | undefined) {
      if (root === undefined) onHome();
      roots.push(root);
    },
  } as never);
  await Dovralink.init();
});
afterAll(async () => {
  await Meteor.disconnect();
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
  if (stored) await deviceStorage.setItem(storageKey, stored);
  await Dovralink.tryAutoLogin();
  expect(roots).toEqual(['login.home']);
});

test('a session kept for another region outlives neither a refused start nor the next login', async () => {
  const kept = 'meteor.session.elsewhere.test';
  await deviceStorage.setItem(kept, JSON.stringify(session));
  await deviceStorage.setItem(storageKey, JSON.stringify(session));
  await Dovralink.tryAutoLogin();
  expect(await deviceStorage.getItem(kept)).toBeNull();

  await deviceStorage.setItem(kept, JSON.stringify(session));
  await Dovralink.login('occupant@brightlane.test', 'building');
  expect(await deviceStorage.getItem(kept)).toBeNull();
  await Dovralink.logout();
});

test('a login is resumed at the next start, until its user signs out', async () => {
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

test('the home screen of each user opens in a building of theirs with its rights and modules', async () => {
  const homes: object[] = [];
  onHome = () => {
    const condoId = getSelectedCondoId() ?? '';
    const name = Meteor.rawCollection('condos')[condoId]?.name;
    homes.push([name, checkUserHasRight('forum.seeSubject'), isModuleAvailable('forum', condoId)]);
  };
  for (const user of ['occupant', 'everything', 'traveller']) {
    await Dovralink.login(`${user}@brightlane.test`, 'building');
    await Dovralink.logout();
  }
  onHome = () => {};
  expect(homes).toEqual([
    ['Brightlane House', true, true],
    ['Showcase House', true, true],
    ['Brightlane House', true, true],
  ]);
});

test('a list of removed accounts that cannot be read refuses nobody', async () => {
  await deviceStorage.setItem('FAKE_removedUsers', '{}');
  await Dovralink.init();
  expect(Dovralink.isFakeRemoved('occupant@brightlane.test')).toBe(false);
  await Dovralink.addFakeRemovedUser('me@store.test');
  await Dovralink.init();
  expect(Dovralink.isFakeRemoved(' me@store.test ')).toBe(true);
});

test('a session that was ended elsewhere leads to the login root at the next reconnection', async () => {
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
  Dovralink.isKnown = false;
  await building.stop();
  await until(() => !Meteor.getStatus().connected);
  await Dovralink.tryAutoLogin();
  expect([roots, Dovralink.isKnown]).toEqual([['login.home'], false]);
  await building.start();
  await until(() => Dovralink.isKnown);
});
