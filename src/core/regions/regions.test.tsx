import { cleanup, render } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

const password = 'building';
const email = 'manager@brightlane.test';
let building: Awaited<ReturnType<typeof startBuilding>>;

const until = async (condition: () => unknown) => {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 20));
};

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('.') as typeof import('.')),
  ...(require('./keptSessions') as typeof import('./keptSessions')),
  ...(require('../config') as typeof import('../config')),
  ...(require('../state') as typeof import('../state')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
  ...(require('~/server/session') as typeof import('~/server/session')),
  ...(require('~/shell/LogoutScreen') as typeof import('~/shell/LogoutScreen')),
});

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
});
afterAll(() => building.stop());

test('a user goes to another region with the session kept there, and back when its server is silent', async () => {
  const application = loadApplication();
  const { DovraPortal, Meteor, VlxMeteor, appConfig, getMeteor, getNewStore, keptSessions } = application;
  const main = `localhost:${building.port}`;
  const second = `second.${main}`;
  const silent = 'silent.localhost:1';

  const roots: (string | undefined)[] = [];
  application.provideNavigator({
    async startSinglePageApp(root: string | undefined, properties: object) {
      await cleanup();
      roots.push(root);
      if (root === 'logout') await render(<application.LogoutScreen {...properties} />);
      Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }); // the servers answer when they like
    },
  } as never);

  await VlxMeteor._onLogin();
  await DovraPortal.init({
    domainServer: main,
    entityName: 'Main',
    siblingServerConfigs: [
      { domainServer: second, entityName: 'Second', condoIds: ['there'] },
      { domainServer: silent, entityName: 'Silent', condoIds: ['nowhere'] },
    ],
  });
  await Meteor.loginWithPassword(email, password, true);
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
  await Meteor.disconnect();
});
