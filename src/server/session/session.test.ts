import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { firstValueFrom } from 'rxjs';
import { changeToCondo, checkUserHasRight, condoChangedObserver, getSelectedCondoId } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { analytics } from '~/core/reports/AnalyticsService';
import { registerCoreServices } from '~/core/start/sessionServices';
import { getNewStore } from '~/core/state';
import { provideNavigator } from '~/navigation/operations';
import { getMeteor, Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;

const recorded: { kpi: string; condos: string[] }[] = [];
const statistics = createServer(async (request, response) => {
  recorded.push(...JSON.parse(Buffer.concat(await request.toArray()).toString()));
  response.end();
});

beforeAll(async () => {
  building = await startBuilding();
  await once(statistics.listen(0), 'listening');
  findServersAt(building.port, {
    EXPO_PUBLIC_TRACING_URL: `http://127.0.0.1:${(statistics.address() as AddressInfo).port}/`,
    EXPO_PUBLIC_TRACING_KEY: 'key',
  });
  registerCoreServices();
  provideNavigator({ startSinglePageApp: async () => undefined } as never);
  await Dovralink.init();
});
afterAll(async () => {
  analytics.pushLogs(); // they would wait for more
  await Meteor.disconnect();
  await building.stop();
  statistics.close();
  statistics.closeAllConnections();
});

const until = async (condition: () => unknown) => {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 20));
};

test('a sign-up is recorded with the login and the session that follow it', async () => {
  await Dovralink.login('occupant@brightlane.test', 'building', false, true);
  await until(() => {
    analytics.pushLogs();
    return recorded.length >= 3;
  });
  expect(recorded.map(({ kpi }) => kpi).sort()).toEqual(['user.connection', 'user.inscription', 'user.session']);
  expect(new Set(recorded.flatMap(({ condos }) => condos))).toEqual(new Set(Meteor.user.condos));
  await Dovralink.logout();
});

test('who is taken out of the selected building has no right there any more, and goes on in another one', async () => {
  const firstSelection = firstValueFrom(condoChangedObserver);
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

  await until(() => getSelectedCondoId() === first);
  await until(() => !checkUserHasRight('attendance.see', undefined, last));
  await Dovralink.logout();
});

test('a building chosen without a connection is told to the server once that is back, however late', async () => {
  await Dovralink.login('manager@brightlane.test', 'building');
  const [first, second = ''] = Meteor.user.condos ?? [];
  await until(() => getSelectedCondoId() === first);
  const call = jest.spyOn(Meteor, 'call');
  const told = () =>
    call.mock.calls.filter(([method, condoId]) => method === 'updateLastKnownCondo' && condoId !== first);
  await building.stop();
  await until(() => !Meteor.getStatus().connected);
  changeToCondo(second);
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(told()).toEqual([]); // a call doesn't wait for ever
  await building.start();
  await until(() => told().length > 0);
  expect(told()).toEqual([['updateLastKnownCondo', second]]);
  await Dovralink.logout();
});
