import { cleanup, render } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { getMeteor, Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { LogoutScreen } from '~/shell/LogoutScreen';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { appConfig } from '../config';
import { getNewStore } from '../state';
import { DovraPortal } from '.';
import { keptSessions } from './keptSessions';

const password = 'building';
const email = 'manager@brightlane.test';
let building: Awaited<ReturnType<typeof startBuilding>>;

const until = async (condition: () => unknown) => {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 20));
};

const roots: (string | undefined)[] = [];
const silent = 'silent.localhost:1';
let main: string;
let second: string;

const findRegions = () =>
  DovraPortal.init({
    domainServer: main,
    entityName: 'Main',
    siblingServerConfigs: [
      { domainServer: second, entityName: 'Second', condoIds: ['there'] },
      { domainServer: silent, entityName: 'Silent', condoIds: ['nowhere'] },
    ],
  });

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  main = `localhost:${building.port}`;
  second = `second.${main}`;
  provideNavigator({
    async startSinglePageApp(root: string | undefined, properties: object) {
      await cleanup();
      roots.push(root);
      if (root === 'logout') await render(<LogoutScreen {...properties} />);
      Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }); // the servers answer when they like
    },
  } as never);
  await VlxMeteor._onLogin();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});
beforeEach(async () => {
  roots.length = 0;
  await findRegions();
  await Meteor.loginWithPassword(email, password, true);
});

test('a user goes to another region with the session kept there, and back when its server is silent', async () => {
  const condosInMain = Meteor.user.condos;
  expect(await DovraPortal.switchServerFromCondo('there')).toBe(false); // no session there yet

  const client = getMeteor();
  await client.connect(`ws://mobile.${second}/websocket`, {}, getNewStore());
  await client.loginWithPassword(email, password, true);
  await keptSessions.write(second, client.sessionData);
  await keptSessions.write(silent, client.sessionData);
  await client.disconnect();

  expect(await DovraPortal.switchServerFromCondo('there')).toBe(true);
  await until(() => roots.length === 2);
  expect([appConfig().server_domain, Meteor.user.role]).toEqual([`http://mobile.${second}`, 'manager']);

  expect(await DovraPortal.switchServerFromCondo('nowhere')).toBe(true);
  await until(() => roots.length === 4);
  expect([appConfig().server_domain, Meteor.user.role]).toEqual([`http://mobile.${second}`, 'manager']);

  expect(await DovraPortal.switchServerFromCondo('listed by no region')).toBe(true);
  await until(() => roots.length === 6);
  expect([appConfig().server_domain, Meteor.user.role]).toEqual([`http://mobile.${main}`, 'manager']);
  expect(roots).toEqual(['logout', undefined, 'logout', undefined, 'logout', undefined]);

  // Who signs out elsewhere signs in again at the build's own servers.
  expect(await DovraPortal.switchServerFromCondo('there')).toBe(true);
  await until(() => roots.length === 8);
  await Meteor.logout();
  await DovraPortal.resetRegions();
  await Meteor.loginWithPassword(email, password, true);
  expect([appConfig().server_domain, Meteor.user.condos]).toEqual([`http://mobile.${main}`, condosInMain]);
  await Meteor.logout();
});

test('a kept session that the server refuses leads to the login root, and is gone', async () => {
  const dead = { id: 'u', token: 'unknown to the server', rememberMe: true, tokenExpires: Date.now() + 3_600_000 };
  await keptSessions.write(second, dead as never);
  expect(await DovraPortal.switchServerFromCondo('there')).toBe(true);
  await until(() => roots.includes('login.home'));
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(roots).toEqual(['logout', 'logout', 'login.home']);
  expect([appConfig().server_domain, Meteor.user]).toEqual([`http://mobile.${main}`, {}]);
  expect((await deviceStorage.getAllKeys()).filter((key) => key.startsWith('meteor.session'))).toEqual([]);
});
