import '../../../building-server/localhost.cjs';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { openScriptedServer } from '~/server/meteor/testing/scriptedServer';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
let application: ReturnType<typeof loadApplication>;

/** The addresses are read when the application loads, so it is loaded once the servers have theirs. */
const loadApplication = () => ({
  ...(require('.') as typeof import('.')),
  ...(require('./regionRules') as typeof import('./regionRules')),
  ...(require('~/platform/storage') as typeof import('~/platform/storage')),
});

beforeAll(async () => {
  server = await openScriptedServer(({ id, msg, method }, send) => {
    if (msg !== 'method') return;
    if (method === 'login') {
      const fields = { profile: {}, condos: ['c'], role: 'occupant' };
      send({ msg: 'added', collection: 'users', id: 'u', fields });
    }
    send({ msg: 'result', id, result: { id: 'u', token: 't', tokenExpires: { $date: Date.now() + 3_600_000 } } });
  });
  const port = Number(new URL(server.url).port);
  findServersAt(port);
  application = loadApplication();
  const [domainServer, entityName] = [`localhost:${port}`, 'Main'];
  const sibling = { domainServer: `second.${domainServer}`, entityName: 'Second' };
  application.DovraPortal.availableRegions = application.convertRegions({
    domainServer,
    entityName,
    siblingServerConfigs: [sibling],
  });
});
afterAll(() => server.close());

test('a region is signed in to in the background, but not for a user who has left meanwhile', async () => {
  const { DovraPortal, deviceStorage } = application;
  const [, second] = DovraPortal.availableRegions;
  await DovraPortal.loginToAllOtherServers('token');
  expect(await deviceStorage.getAllKeys()).toEqual([`meteor.session.${second?.id}`]);

  const signIn = DovraPortal.loginToAllOtherServers('token');
  await DovraPortal.forgetRegionSessions();
  await signIn;
  expect(await deviceStorage.getAllKeys()).toEqual([]);
});
