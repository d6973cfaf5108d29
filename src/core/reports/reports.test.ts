/*
 * Follows records from StatsService to a local HTTP server that stands for the statistics
 * endpoint. load gives each test fresh modules and a mocked application state, signIn loads the
 * user's company, and sent pretends that the application goes to the background and collects what
 * arrives. The batches are shared, so load empties them.
 */
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { KpiType, QueuedRecord } from './kpiRecords';

const batches: { headers: IncomingHttpHeaders; records: QueuedRecord[] }[] = [];
const endpoint = createServer(async (request, response) => {
  const chunks = await request.toArray();
  batches.push({ headers: request.headers, records: JSON.parse(Buffer.concat(chunks).toString()) });
  response.end();
});

/**
 * Replaced by the callback that AnalyticsService hands to watchAppState when its module is loaded.
 */
let leave = (_state: string) => {};
let address = '';
beforeAll(async () => {
  // Port 0 lets the system choose a free one, which the address then names.
  await new Promise<void>((resolve) => endpoint.listen(0, resolve));
  address = `http://127.0.0.1:${(endpoint.address() as AddressInfo).port}/`;
});
afterAll(() => {
  endpoint.close();
  // Connections that fetch keeps open would otherwise hold the server up after close.
  endpoint.closeAllConnections();
});

const companies = { office: { _id: 'pixel', name: 'Pixelgarten', externalId: 'P1' } };

/**
 * The modules are reset first, because the queue, the user and the known companies live in them
 * for a whole run. Environment and mock are set before require, so that the new modules find them;
 * doMock, unlike jest.mock, is not moved to the top.
 */
const load = async (role: 'occupant' | 'manager', tracingUrl = address) => {
  jest.resetModules();
  batches.length = 0;
  process.env.EXPO_PUBLIC_TRACING_URL = tracingUrl;
  process.env.EXPO_PUBLIC_TRACING_KEY = 'key';
  jest.doMock('~/platform/appState', () => ({
    watchAppState: (onChange: typeof leave) => {
      leave = onChange;
    },
    watchForeground: () => undefined,
  }));
  const { StatsService }: typeof import('.') = require('.');
  const call = jest.fn(async (_method: string, userId: string, condoIds: string[]) => {
    if (userId === 'unknown') throw new Error('no such user');
    return condoIds.length > 0 ? companies : {};
  });
  const meteor = { userId: 'olivia', user: { role, condos: ['office'] }, call: call as never };
  return { StatsService, signIn: () => StatsService.load('office', meteor) };
};

/** What the application sends when it goes to the background. */
const sent = async () => {
  // Sends the queue at once, without the ten seconds of the timer. The wait for the request ends
  // after two seconds, and then the result is empty.
  leave('background');
  const deadline = Date.now() + 2000;
  while (batches.length === 0 && Date.now() < deadline) await new Promise((resolve) => setTimeout(resolve, 5));
  return batches.flatMap(({ records }) => records) as KpiType[];
};

test('records tell of the event, the building and the company, and know the user by a digest', async () => {
  const { StatsService, signIn } = await load('occupant');
  // Comes before the sign-in, so it is dropped and must be missing from the batch below.
  await StatsService.addRecord('user.session');
  await signIn();
  // Filter 0 disappears, as its key counts as false when read as a number; 1 and 2 become
  // filterId1 and filterId2.
  const tags = { objectId: 'lamp', filters: { 0: 'no', 1: 'light', 2: 'credits' } };
  await StatsService.addRecord('service.book', { tags, timestamp: 5000 });
  StatsService.removeRecord('service', 'line');

  expect(await sent()).toEqual([
    {
      kpi: 'service.book',
      idSpan: expect.stringMatching(/^\d+-[a-z\d]+$/),
      userId: '47bc17dc1a2f164967f55325d866c75c',
      role: 'occupant',
      condos: ['office'],
      timestamp: 5000,
      consumer: 'mobile',
      value: 1,
      tags: JSON.stringify({
        companyId: 'pixel',
        companyLabel: 'Pixelgarten',
        companyExternalId: 'P1',
        filters: { filterId1: 'light', filterId2: 'credits' },
        objectId: 'lamp',
      }),
    },
    { kpi: 'service', idSpan: expect.any(String), targetId: 'line' },
  ]);
  expect(batches[0]?.headers).toMatchObject({ 'x-api-key': 'key' });
  // Writing the tags takes the filters out of a copy, so the caller's object still has them.
  expect(tags).toHaveProperty('filters');
});

// The first record is at 1000. One at 4999 is still within the 4000 ms and is dropped, one at 5000
// is not. The same millisecond is no repetition, since the former must be strictly earlier.
test.each([
  ['the same within seconds', { timestamp: 4999 }, 1],
  ['the same later', { timestamp: 5000 }, 2],
  ['the same in the same millisecond', { timestamp: 1000 }, 2],
  ['another object', { timestamp: 2000, tags: { objectId: 'door' } }, 2],
  ['another building', { timestamp: 2000, condoId: 'home' }, 2],
])('%s: of two records %p is sent %d times', async (_, second, count) => {
  const { StatsService, signIn } = await load('occupant');
  await signIn();
  await StatsService.addRecord('info.readPost', { timestamp: 1000 });
  await StatsService.addRecord('info.readPost', second);
  expect(await sent()).toHaveLength(count);
});

test("a manager's record names the company of the user whom it concerns", async () => {
  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  const { StatsService, signIn } = await load('manager');
  await signIn();
  await StatsService.addRecord('user.validation', { condoId: 'office' }, { userId: 'peter', condoIds: ['office'] });
  // The lookup for "unknown" fails and the data names no occupant, so the manager's own record is
  // written, once and with both buildings.
  await StatsService.addRecord(
    'user.inscription',
    { condoId: ['home', 'office'] },
    { userId: 'unknown', condoIds: [''] },
  );
  const records = await sent();
  expect(records.map(({ kpi, condos }) => [kpi, condos])).toEqual([
    ['user.validation', ['office']],
    ['user.inscription', ['home', 'office']],
  ]);
  expect(records[0]?.tags).toContain('Pixelgarten');
  silent.mockRestore();
});

test('without an address nothing is sent, and after a logout nothing is recorded', async () => {
  const silent = await load('occupant', '');
  await silent.signIn();
  await silent.StatsService.addRecord('user.session');
  leave('background');

  const { StatsService, signIn } = await load('occupant');
  // The sign-in is left waiting for the companies while unload runs, so its answer comes too late
  // to set a user. The event is dropped, but the removal goes out, as it needs none.
  const signingIn = signIn();
  StatsService.unload();
  await signingIn;
  await StatsService.addRecord('user.session');
  StatsService.removeRecord('resource', 'booking');
  expect(await sent()).toEqual([expect.objectContaining({ kpi: 'resource' })]);
});
