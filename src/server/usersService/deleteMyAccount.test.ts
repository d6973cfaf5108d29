/*
 * Runs the deletion of an account against a local building server, with a navigator that records
 * which roots are opened. It covers a refusal, a real deletion and the pretended one for review
 * accounts. The tests share the server and its accounts, so the refusal has to come before the
 * deletion, which removes the same occupant for good.
 */
import { findServersAt } from '~/core/config/testing/findServersAt';
import { provideNavigator } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { UsersService } from '.';

let building: Awaited<ReturnType<typeof startBuilding>>;
const reviewer = 'newcomer@brightlane.test';
const roots: (string | undefined)[] = [];

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // what the session doesn't get done while the user leaves
  building = await startBuilding();
  findServersAt(building.port, { EXPO_PUBLIC_STORE_REVIEW_ACCOUNTS: reviewer });
  provideNavigator({
    startSinglePageApp: async (root: string | undefined) => roots.push(root),
    dismissAllModals: async () => true,
  } as never);
  await Dovralink.init();
});
afterAll(async () => {
  // The client leaves first, so that it isn't still connected when its server stops.
  await Meteor.disconnect();
  await building.stop();
});
beforeEach(() => {
  roots.length = 0;
});

const logIn = (email: string) => Dovralink.login(email, 'building');

test('a refused deletion is told, and the user stays', async () => {
  await logIn('occupant@brightlane.test');
  await Meteor.call('logout'); // the server doesn't know the user any more
  const show = jest.fn();
  await UsersService.deleteMyAccount({ current: { show } });
  expect(show.mock.calls).toEqual([[{ type: 'error', text: t('ERROR_OCCUPANT_ACTION') }]]);
  expect(Meteor.token).toBeDefined();
  // The one entry comes from the login; leaving would have added more.
  expect(roots).toEqual([undefined]);
  await Dovralink.logout();
});

test('a deleted account is gone, with its credentials', async () => {
  await logIn('occupant@brightlane.test');
  await UsersService.deleteMyAccount();
  // The first entry, made by the login, is left out.
  expect(roots.slice(1)).toEqual(['logout', 'login.home']);
  expect((await deviceStorage.getAllKeys()).filter((key) => key.startsWith('meteor.session'))).toEqual([]);
  // Shows that the server has dropped the account, which a mere logout would not do.
  await expect(logIn('occupant@brightlane.test')).rejects.toMatchObject({ reason: 'User not found' });
});

test('an account with which the stores review the application only looks deleted', async () => {
  await logIn(reviewer);
  await UsersService.deleteMyAccount();
  expect(roots.slice(1)).toEqual(['logout', 'login.home']);
  expect(Dovralink.isFakeRemoved(reviewer)).toBe(true);
  // Works because addFakeRemovedUser ran in place of Meteor.deleteAccount, so the server still has
  // the account.
  await logIn(reviewer);
  expect(Meteor.user.role).toBe('occupant');
  await Dovralink.logout();
});
