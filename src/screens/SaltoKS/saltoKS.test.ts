/*
 * Runs the sign-in and the expiry rule through an application opened for testing, with the crypto
 * and device modules replaced. One salto is built up front and shared, so the stored key carries
 * on from step to step and the order within the first test matters. Time passes by mocking
 * Date.now, which is restored after each test.
 */
import { GetSaltoKsAuthConfigDocument } from '~/graphql';
import { allowSimulations } from '~/platform/kits';
import { openApplication } from '~/testing/openApplication';
import { checkAuthentication } from './useSaltoAuthCheck';
import { openSalto, type Salto } from './useSaltoConfig';

jest.mock('~/platform/crypto', () => ({ randomUUID: jest.requireActual('node:crypto').randomUUID }));
// The id stays the same, so a second sign-in finds this phone already registered and takes the
// path that replaces its certificate.
jest.mock('~/platform/device', () => ({ device: { name: 'Greta’s phone' }, getDeviceId: async () => 'this phone' }));
allowSimulations();
// No tester acts here, and listening for one would keep the test running.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

const everything = 'everything@brightlane.test';
const day = 86_400_000;

let application: Awaited<ReturnType<typeof openApplication>>;
let salto: Salto;
beforeAll(async () => {
  application = await openApplication();
  await application.signIn(everything);
  const { Client } = application.ApolloClient;
  const condoId = application.Meteor.user.condos?.[0] ?? '';
  const { data } = await Client.query({ query: GetSaltoKsAuthConfigDocument, variables: { condoId } });
  // openSalto gives nothing for an incomplete configuration or without a user, so the setup stops
  // here with a clear reason.
  const opened = data && openSalto(data);
  if (!opened) throw new Error('The building has no Salto KS');
  salto = opened;
});
afterAll(() => application.close());
afterEach(() => jest.restoreAllMocks());

/** As the user does it on the maker's page; gives what the way back brings. */
const signIn = async () => {
  // The redirect isn't followed, because the code and the state are read from its location header.
  const { headers } = await fetch(salto.getSaltoAuthUrl(), {
    method: 'POST',
    redirect: 'manual',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: `address=${everything}&answer=yes`,
  });
  const { code, state } = Object.fromEntries(new URL(headers.get('location') ?? '').searchParams);
  return { code, state };
};

const isKey = { isAuthenticated: true, hasSignInFailed: false };
const isNoKey = { isAuthenticated: false, hasSignInFailed: false };
const hasFailed = { isAuthenticated: false, hasSignInFailed: true };

test('a sign-in makes the phone a key until 30 days before its end, and the next one renews it', async () => {
  expect(await checkAuthentication(salto, {})).toEqual(isNoKey);
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const { code } = await signIn();
  // The code is genuine, but the state isn't the one that startSignIn kept, so it is refused
  // before any exchange and no key is stored.
  expect(await checkAuthentication(salto, { code, state: 'forged' })).toEqual(hasFailed);
  expect(warn).toHaveBeenCalledTimes(1);
  expect(await checkAuthentication(salto, {})).toEqual(isNoKey);

  // The screen asks again whenever Bluetooth comes back, but a code serves once.
  const returned = await signIn();
  // Both calls begin before either has ended, and the second gets the first one's promise because
  // the code is the same. A second exchange would be refused, since the first clears the expected
  // state.
  const [first, second] = [checkAuthentication(salto, returned), checkAuthentication(salto, returned)];
  expect(await Promise.all([first, second])).toEqual([isKey, isKey]);
  expect(await checkAuthentication(salto, returned)).toEqual(isKey);
  expect(await checkAuthentication(salto, {})).toEqual(isKey);

  const now = Date.now();
  // Expects a key that ends between 364 and 365 days from now: at day 334 more than 30 days must
  // be left, at day 335 no more than 30.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 334 * day);
  expect(await checkAuthentication(salto, {})).toEqual(isKey);
  clock.mockReturnValue(now + 335 * day);
  expect(await checkAuthentication(salto, {})).toEqual(isNoKey);
  clock.mockRestore();

  // The maker refuses a phone that it knows already: this one is renewed instead.
  expect(await checkAuthentication(salto, await signIn())).toEqual(isKey);
});

// At time 0 a key is still good while 0 < end − 30 days. An end at exactly 30 days gives 0 < 0, so
// it is due; one millisecond later gives 0 < 1, so it isn't. An unreadable date gives NaN, with
// which the comparison is false, so it counts as due.
test.each([
  [new Date(30 * day).toISOString(), true],
  [new Date(30 * day + 1).toISOString(), false],
  ['soon', true],
])('30 days before its end a key has to be renewed: at 1970-01-01, one until %s: %s', async (end, isDue) => {
  jest.spyOn(Date, 'now').mockReturnValue(0);
  expect(await salto.saltoHelper.tryHasMkeyExpired(end)).toBe(isDue);
});
