import { cleanup, render } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { ApolloClient } from '~/server/graphql';
import { getMeteor, Meteor } from '~/server/meteor';
import { openScriptedServer } from '~/server/meteor/testing/scriptedServer';
import { VlxMeteor } from '~/server/session';
import { singleSignOn } from '~/server/signIn/keycloak';
import { LogoutScreen } from '~/shell/LogoutScreen';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { appConfig } from '../config';
import { getNewStore } from '../state';
import { DovraPortal } from '.';
import { keptSessions } from './keptSessions';

const password = 'building';
const email = 'manager@brightlane.test';
let building: Awaited<ReturnType<typeof startBuilding>>;

/**
 * Asks again every 20 ms and sets no limit itself: a condition that never comes true ends with the
 * test's own timeout.
 */
const until = async (condition: () => unknown) => {
  while (!(await condition())) await new Promise((resolve) => setTimeout(resolve, 20));
};

/**
 * The roots opened so far, in order. A finished change adds two: 'logout', then undefined for the
 * start without a named root.
 */
const roots: (string | undefined)[] = [];
const silent = 'silent.localhost:1';
let main: string;
let second: string;
/** A region whose server has a bad day. */
let troubled: string;
let trouble: Awaited<ReturnType<typeof openScriptedServer>>;

/**
 * The main entry lists no buildings, so a building that no sibling lists leads there. The other
 * ids each pick one sibling.
 */
const findRegions = () =>
  DovraPortal.init({
    domainServer: main,
    entityName: 'Main',
    siblingServerConfigs: [
      { domainServer: second, entityName: 'Second', condoIds: ['there'] },
      { domainServer: silent, entityName: 'Silent', condoIds: ['nowhere'] },
      { domainServer: troubled, entityName: 'Troubled', condoIds: ['in trouble'] },
    ],
  });

// The order matters: the addresses need the ports of servers that already run, and the navigator
// must be in place before a change of region asks for a root.
beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  main = `localhost:${building.port}`;
  second = `second.${main}`;
  trouble = await openScriptedServer();
  troubled = `troubled.localhost:${new URL(trouble.url).port}`;
  provideNavigator({
    async startSinglePageApp(root: string | undefined, properties: { isWaiting?: boolean } = {}) {
      await cleanup();
      if (!properties.isWaiting) roots.push(root); // on a busy machine the user may be told to wait in between
      if (root === 'logout') await render(<LogoutScreen {...properties} />);
      Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }); // the servers answer when they like
    },
  } as never);
  await VlxMeteor._onLogin();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
  trouble.close();
});
// The array is emptied rather than replaced, because the navigator keeps pushing to this same one.
beforeEach(async () => {
  roots.length = 0;
  await findRegions();
  await Meteor.loginWithPassword(email, password, true);
});

test('a user goes to another region with the session kept there, and back when its server is silent', async () => {
  const condosInMain = Meteor.user.condos;
  expect(await DovraPortal.switchServerFromCondo('there')).toBe(false); // no session there yet

  // A separate client signs in at the second region, so that a session valid there can be kept
  // while the shared client stays signed in to the main one. The silent region gets the same
  // session, since without a kept one the change would not begin, as the check above shows.
  const client = getMeteor();
  await client.connect(`ws://mobile.${second}/websocket`, {}, getNewStore());
  await client.loginWithPassword(email, password, true);
  await keptSessions.write(second, client.sessionData);
  await keptSessions.write(silent, client.sessionData);
  await client.disconnect();

  expect(await DovraPortal.switchServerFromCondo('there')).toBe(true);
  await until(() => roots.length === 2);
  expect([appConfig().server_domain, Meteor.user.role]).toEqual([`http://mobile.${second}`, 'manager']);

  // The silent region is tried from the second one, so the way back must end in the second region
  // and not in the main one.
  expect(await DovraPortal.switchServerFromCondo('nowhere')).toBe(true);
  await until(() => roots.length === 4);
  expect([appConfig().server_domain, Meteor.user.role]).toEqual([`http://mobile.${second}`, 'manager']);

  // The main region needs no session written by the test: the one left behind at the first change
  // is enough to return.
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

// The expiry lies an hour ahead, so only the server can find this token invalid. The change is
// undone with a second 'logout', and the user ends at the login and not in the former region.
test('a kept session that the server refuses leads to the login root, and is gone', async () => {
  const dead = { id: 'u', token: 'unknown to the server', rememberMe: true, tokenExpires: Date.now() + 3_600_000 };
  await keptSessions.write(second, dead as never);
  expect(await DovraPortal.switchServerFromCondo('there')).toBe(true);
  await until(() => roots.includes('login.home'));
  // Half a second more lets a late root show itself before the list is compared.
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(roots).toEqual(['logout', 'logout', 'login.home']);
  expect([appConfig().server_domain, Meteor.user]).toEqual([`http://mobile.${main}`, {}]);
  expect((await deviceStorage.getAllKeys()).filter((key) => key.startsWith('meteor.session'))).toEqual([]);
});

const session = { id: 'u', token: 'kept', rememberMe: true, tokenExpires: Date.now() + 3_600_000 };
/**
 * The server's answer to a login carries the date in the form that Meteor uses on the wire, an
 * object with $date, while the kept session holds plain milliseconds.
 */
const letIn = { id: 'u', token: 'kept', tokenExpires: { $date: session.tokenExpires } };
const user = { msg: 'added', collection: 'users', id: 'u', fields: { profile: {}, condos: ['c'], role: 'occupant' } };

// Leaving begins while the login's link reset still hangs on a promise that the test holds.
test('the login that is left stays for the next start, even if it had only just begun', async () => {
  const settling = Promise.withResolvers<void>();
  jest.spyOn(ApolloClient, 'resetLink').mockReturnValueOnce(settling.promise);
  await Meteor.loginWithPassword(email, password, true);
  const { userId } = Meteor;
  await keptSessions.write(troubled, session as never);
  // The next write lets the held reset finish and then takes 50 ms without storing anything, which
  // gives the login and the change time to overlap. Later writes reach the real method.
  jest.spyOn(keptSessions, 'write').mockImplementationOnce(async () => {
    settling.resolve();
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  void DovraPortal.switchServerFromCondo('in trouble');
  // A message at the troubled server proves that the change has got that far; only then is the
  // stored login compared.
  await until(() => trouble.received.length > 0);
  expect((await keptSessions.read('regularLogin'))?.id).toBe(userId);
  // The server hangs up without answering, which must lead back as well: two roots in all.
  trouble.devices.at(-1)?.close();
  await until(() => roots.length === 2);
  await Meteor.logout();
});

// The second column is the login's error: undefined lets the user in, null gives no answer at all.
// The third is the error with which subscriptions then end.
test.each([
  ['is at fault', { error: 500, reason: 'Internal server error' }, undefined],
  ['asks for patience', { error: 'too-many-requests' }, undefined],
  ['lets the user in, but gives no buildings', undefined, { error: 403 }],
  ['says nothing', null, undefined],
])('a region whose server %s leads back to the former one, where the next start begins', async (_, error, refusal) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const before = Meteor.user;
  // The login may be over before its session is stored, and the change must find it there.
  await until(async () => (await keptSessions.read('regularLogin'))?.id === before._id);
  await keptSessions.write(troubled, session as never);
  // isSilent is declared further down, which works because no message comes before the change
  // begins, after that declaration.
  trouble.script.answer = ({ msg, id, method }, send) => {
    if (msg === 'sub') send({ msg: 'nosub', id, error: refusal });
    else if (method !== 'login') send({ msg: 'result', id });
    else if (error) send({ msg: 'result', id, error });
    else if (!isSilent) send(user, { msg: 'result', id, result: letIn });
  };
  // Replacing push on the array turns the first message into a signal. It has to happen before the
  // change starts, or that message could be missed; from here on messages are no longer collected.
  const isAsked = new Promise((resolve) => {
    trouble.received.push = (message) => resolve(message) as never;
  });
  const isSilent = error === null;
  // Only timers are faked. The three named functions stay real, so that sockets and promises still
  // move while the clock stands.
  if (isSilent) jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  void DovraPortal.switchServerFromCondo('in trouble');
  await isAsked;
  expect(appConfig().server_domain).toBe(`http://mobile.${troubled}`);
  // In the middle of the change the configuration already names the troubled server, while the
  // storage still names the main region and the former user. An application that ended now would
  // start there again.
  expect([await deviceStorage.getItem('region.selected'), (await keptSessions.read('regularLogin'))?.id]).toEqual([
    JSON.stringify(main),
    before._id,
  ]);
  if (isSilent) jest.advanceTimersByTime(15_000);
  // The real clock must be back before until runs, for its pauses use setTimeout and would never
  // end on a faked one.
  jest.useRealTimers();
  await until(() => roots.length === 2);
  expect([roots, appConfig().server_domain, Meteor.user._id]).toEqual([
    ['logout', undefined],
    `http://mobile.${main}`,
    before._id,
  ]);
  // None of these answers refuses the session itself, so it stays for another try, unlike the dead
  // one above.
  expect((await keptSessions.read(troubled))?.token).toBe('kept');
  await Meteor.logout();
});

// The session ran out a second ago, so the held access token has to do the work. loginWith is
// replaced by a login with the password, which gives a real session at the second region without a
// single sign-on server; the last check proves that the token was handed over.
test('a kept session that has expired is no refusal: the single sign-on lets its user in', async () => {
  await keptSessions.write(second, { ...session, tokenExpires: Date.now() - 1000 } as never);
  await singleSignOn.hold({ accessToken: 'held' } as never);
  jest.spyOn(DovraPortal, 'loginToAllOtherServers').mockResolvedValue([]);
  const signIn = jest
    .spyOn(Meteor, 'loginWith')
    .mockImplementation(() => Meteor.loginWithPassword(email, password, true));
  await DovraPortal.switchServerFromCondo('there');
  await until(() => roots.length === 2);
  expect([roots, appConfig().server_domain]).toEqual([['logout', undefined], `http://mobile.${second}`]);
  expect(signIn).toHaveBeenCalledWith('vlx', 'held');
  await Meteor.logout();
});
