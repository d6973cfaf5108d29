import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { firstValueFrom } from 'rxjs';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;
let application: ReturnType<typeof loadApplication>;

const recorded: { kpi: string; condos: string[] }[] = [];
const statistics = createServer(async (request, response) => {
  recorded.push(...JSON.parse(Buffer.concat(await request.toArray()).toString()));
  response.end();
});

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('~/core/buildings') as typeof import('~/core/buildings')),
  ...(require('~/core/config') as typeof import('~/core/config')),
  ...(require('~/core/reports/AnalyticsService') as typeof import('~/core/reports/AnalyticsService')),
  ...(require('~/core/start/sessionServices') as typeof import('~/core/start/sessionServices')),
  ...(require('~/core/state') as typeof import('~/core/state')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
  ...(require('~/server/signIn') as typeof import('~/server/signIn')),
});

beforeAll(async () => {
  building = await startBuilding();
  await once(statistics.listen(0), 'listening');
  findServersAt(building.port, {
    EXPO_PUBLIC_TRACING_URL: `http://127.0.0.1:${(statistics.address() as AddressInfo).port}/`,
    EXPO_PUBLIC_TRACING_KEY: 'key',
  });
  application = loadApplication();
  application.registerCoreServices();
  application.provideNavigator({ startSinglePageApp: async () => undefined } as never);
  await application.Dovralink.init();
});
afterAll(async () => {
  application.analytics.pushLogs(); // they would wait for more
  await application.Meteor.disconnect();
  await building.stop();
  statistics.close();
  statistics.closeAllConnections();
});

const until = async (condition: () => unknown) => {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 20));
};

test('a sign-up is recorded with the login and the session that follow it', async () => {
  await application.Dovralink.login('occupant@brightlane.test', 'building', false, true);
  await until(() => {
    application.analytics.pushLogs();
    return recorded.length >= 3;
  });
  expect(recorded.map(({ kpi }) => kpi).sort()).toEqual(['user.connection', 'user.inscription', 'user.session']);
  expect(new Set(recorded.flatMap(({ condos }) => condos))).toEqual(new Set(application.Meteor.user.condos));
  await application.Dovralink.logout();
});

test('who is taken out of the selected building has no right there any more, and goes on in another one', async () => {
  const { Dovralink, Meteor, appConfig, changeToCondo, checkUserHasRight, getMeteor, getNewStore } = application;
  const firstSelection = firstValueFrom(application.condoChangedObserver);
  await Dovralink.login('traveller@brightlane.test', 'building');
  await firstSelection;
  const [first = '', , last = ''] = Meteor.user.condos ?? [];
  changeToCondo(last);
  expect(checkUserHasRight('attendance.see')).toBe(true);

  const manager = getMeteor();
  await manager.connect(`${appConfig().websocket_domain}/websocket`, {}, getNewStore());
  await manager.loginWithPassword('manager@brightlane.test', 'building', false);
  await manager.call('removeOccupantFromCondo', Meteor.userId, last);
  await manager.disconnect();

  await until(() => application.getSelectedCondoId() === first);
  expect(checkUserHasRight('attendance.see', undefined, last)).toBe(false);
  await Dovralink.logout();
});
