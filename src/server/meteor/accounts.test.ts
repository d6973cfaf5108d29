import { getNewStore } from '~/core/state';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { getMeteor } from '.';
import { openScriptedServer } from './testing/scriptedServer';
import { until } from './testing/until';
import type { LoginEvent, MeteorClient, MeteorSession } from './types';

const hour = 3_600_000;
const session: MeteorSession = {
  id: 'u',
  token: 'kept',
  rememberMe: true,
  tokenExpires: Date.now() + hour,
  expirationDate: null,
};

describe('against the local building', () => {
  let building: Awaited<ReturnType<typeof startBuilding>>;
  let client: MeteorClient;
  beforeAll(async () => {
    building = await startBuilding();
    client = getMeteor();
    await client.connect(`ws://127.0.0.1:${building.port}/websocket`, {}, getNewStore());
  });
  afterAll(async () => {
    await client.disconnect();
    await building.stop();
  });

  test('a login survives a restart of the server, and ends with the logout', async () => {
    const logins: LoginEvent[] = [];
    client.watchLoginStatusChange().subscribe((login) => logins.push(login));
    await expect(client.loginWithPassword('occupant@brightlane.test', 'wrong', true)).rejects.toMatchObject({
      reason: 'Incorrect password',
    });
    expect([logins, client.token]).toEqual([[], undefined]);

    await client.loginWithPassword('occupant@brightlane.test', 'building', true);
    await client.subscribe('default').wait();
    expect(client.user).toMatchObject({ _id: client.userId, role: 'occupant', resident: { userId: client.userId } });
    expect(client.user.lastCondoId).toBe(client.user.condos?.[0]);

    await building.stop();
    await building.start();
    await until(() => logins.length === 2);
    expect(client.user.role).toBe('occupant');
    await expect(client.call('me')).resolves.toMatchObject({ condos: client.user.condos });

    const { token } = client;
    let user: unknown;
    client.watchUser().subscribe((latest) => {
      user = latest;
    });
    expect(user).toBe(client.user);
    await client.logout();
    expect(user).toEqual({});
    expect(logins).toEqual([{ loggedIn: true }, { loggedIn: true }, { loggedIn: false }]);
    expect([client.user, client.token, client.sessionData.token]).toEqual([{}, undefined, null]);
    expect(await client.tryAutoLogin(true, token)).toBe(false);
  });
});

describe('against a server with a will of its own', () => {
  let server: Awaited<ReturnType<typeof openScriptedServer>>;
  let client: MeteorClient;
  const logins: LoginEvent[] = [];
  /** Refuses these methods, for a reason or with an error record; with null they stay unanswered. */
  let refusals: Record<string, string | object | null>;
  let tokenExpires: { $date: number } | null;

  beforeEach(async () => {
    refusals = {};
    tokenExpires = { $date: Date.now() + hour };
    logins.length = 0;
    server = await openScriptedServer(({ id, method }, send) => {
      const refusal = refusals[String(method)];
      if (refusal === null) return;
      const error = typeof refusal === 'string' ? { error: 403, reason: refusal } : refusal;
      if (error) return send({ msg: 'result', id, error });
      const user = { profile: {}, condos: ['c'] };
      if (method === 'login') send({ msg: 'added', collection: 'users', id: 'u', fields: user });
      const result = { id: 'u', token: 'new', tokenExpires };
      send({ msg: 'result', id, ...(method === 'login' && { result }) });
    });
    client = getMeteor();
    await client.connect(server.url, {}, getNewStore());
    client.watchLoginStatusChange().subscribe((login) => logins.push(login));
  });
  afterEach(async () => {
    await client.disconnect();
    server.close();
  });

  const sent = () => server.received.map(({ method }) => method);

  test('a password leaves as its digest only', async () => {
    await client.loginWithPassword('me@home.test', 'pässword', false);
    const digest = '3478267b5612791b40988906b3a7897eb6ab501e04b95ed32f99d0afdf669d9c';
    expect(server.received[0]?.params).toEqual([
      { user: { email: 'me@home.test' }, password: { digest, algorithm: 'sha-256' } },
    ]);
    await client.loginWithPassword('me', 'x', false);
    expect(server.received[2]?.params).toMatchObject([{ user: { username: 'me' } }]);
  });

  test.each([
    ['a remembered session', session, false, true, ['login', 'me']],
    ['one that is not to be remembered', { ...session, rememberMe: false }, false, false, []],
    [
      'one that is not to be remembered, after a switch',
      { ...session, rememberMe: false },
      true,
      true,
      ['login', 'me'],
    ],
    ['an expired one', { ...session, tokenExpires: Date.now() }, true, false, []],
  ])('resumes %s: %#', async (_name, stored, keepSession, isResumed, methods) => {
    client.setAccountSession(stored);
    expect(await client.tryAutoLogin(keepSession)).toBe(isResumed);
    expect(sent()).toEqual(methods);
    expect(logins).toEqual(isResumed ? [{ loggedIn: true }] : []);
  });

  test('a login whose end nobody names lasts, also once it has been stored', async () => {
    tokenExpires = null;
    await client.loginWithPassword('me', 'x', true);
    expect(client.token).toBe('new');
    client.setAccountSession(JSON.parse(JSON.stringify(client.sessionData)));
    expect(await client.tryAutoLogin()).toBe(true);
  });

  test('a resumption that is cut keeps the session, a refused one does not', async () => {
    client.setAccountSession(session);
    refusals = { login: null };
    const isResumed = client.tryAutoLogin();
    await until(() => server.received.length);
    server.devices[0]?.terminate();
    expect([await isResumed, client.token]).toEqual([false, 'kept']);

    refusals = { login: 'Login expired' };
    expect([await client.tryAutoLogin(), client.token, logins]).toEqual([false, undefined, []]);
  });

  test('a login that the server refuses to take over to a new connection has ended', async () => {
    await client.loginWithPassword('me', 'x', true);
    const feed = client.subscribe('feed');
    server.send({ msg: 'ready', subs: ['1'] });
    await feed.wait();
    refusals = { login: 'Login expired' };
    server.devices[0]?.terminate();
    await until(() => logins.length === 2);
    expect(logins[1]).toEqual({ loggedIn: false, isRefused: true });
    expect(client.userId).toBeUndefined();
    await until(() => sent().length > 4);
    // The server hasn't answered the subscription yet.
    expect([client.rawCollection('users'), feed.ready()]).toEqual([{}, false]);
  });

  test.each([500, 'too-many-requests'])('the error %s ends no session: the server is asked again', async (error) => {
    await client.loginWithPassword('me', 'x', true);
    refusals = { login: { error } };
    server.devices[0]?.terminate();
    const attempts = () => sent().filter((method) => method === 'login').length - 1;
    await until(() => attempts() === 2);
    const began = Date.now();
    await until(() => attempts() === 3);
    expect(Date.now() - began).toBeGreaterThan(490); // the pause has grown
    expect([client.token, logins.length]).toEqual(['new', 1]);

    refusals = {};
    client.retryConnection();
    await until(() => logins.length === 2);
    expect(logins[1]).toEqual({ loggedIn: true });
  });

  test('signing out waits half a second for the server at most', async () => {
    await client.loginWithPassword('me', 'x', true);
    refusals = { logout: null };
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
    const farewell = client.logout();
    jest.advanceTimersByTime(500);
    jest.useRealTimers();
    expect(await farewell).toBe(true);

    await client.loginWithPassword('me', 'x', true);
    await client.softLogout();
    expect(sent().filter((method) => method === 'logout')).toHaveLength(1);
  });

  test('what a user asked for without a connection is not sent for the next user', async () => {
    await client.loginWithPassword('me', 'x', true);
    server.devices[0]?.terminate();
    await until(() => !client.getStatus().connected);
    const waiting = expect(client.call('book')).rejects.toThrow('Disconnected');
    await client.logout();
    await client.loginWithPassword('you', 'x', true);
    await waiting;
    expect(sent()).not.toContain('book');
  });

  test('an account that the server will not delete stays signed in', async () => {
    await client.loginWithPassword('me', 'x', true);
    refusals = { 'delete-user-account': 'You still owe rent' };
    await expect(client.deleteAccount()).rejects.toMatchObject({ reason: 'You still owe rent' });
    expect([client.token, logins.length]).toEqual(['new', 1]);

    refusals = {};
    await client.deleteAccount();
    expect([client.token, logins[1]]).toEqual([undefined, { loggedIn: false }]);
  });

  test('what a password change lacks is told before anything is sent', async () => {
    await expect(client.changePassword('old', '')).rejects.toThrow('Empty new password');
    await expect(client.forgotPassword({ email: '' })).rejects.toThrow('Email is required');
    await expect(client.resetPassword('', 'new')).rejects.toThrow('token is required');
    await expect(client.loginWith('saml', 'id', 'condo')).rejects.toThrow('Module saml not loaded');
    expect(sent()).toEqual([]);
  });
});
