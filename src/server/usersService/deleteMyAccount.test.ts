import { findServersAt } from '~/core/config/testing/findServersAt';
import { t } from '~/translations';
import { startBuilding } from '../../../building-server/startBuilding.cjs';

let building: Awaited<ReturnType<typeof startBuilding>>;
let application: ReturnType<typeof loadApplication>;
const reviewer = 'newcomer@brightlane.test';
const roots: (string | undefined)[] = [];

const loadApplication = () => ({
  ...(require('.') as typeof import('.')),
  ...(require('~/navigation/operations') as typeof import('~/navigation/operations')),
  ...(require('~/platform/storage') as typeof import('~/platform/storage')),
  ...(require('~/server/meteor') as typeof import('~/server/meteor')),
  ...(require('~/server/signIn') as typeof import('~/server/signIn')),
});

beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue(); // what the session doesn't get done while the user leaves
  building = await startBuilding();
  findServersAt(building.port, { EXPO_PUBLIC_STORE_REVIEW_ACCOUNTS: reviewer });
  application = loadApplication();
  application.provideNavigator({
    startSinglePageApp: async (root: string | undefined) => roots.push(root),
    dismissAllModals: async () => true,
  } as never);
  await application.Dovralink.init();
});
afterAll(async () => {
  await application.Meteor.disconnect();
  await building.stop();
});
beforeEach(() => {
  roots.length = 0;
});

const logIn = (email: string) => application.Dovralink.login(email, 'building');

test('a refused deletion is told, and the user stays', async () => {
  await logIn('occupant@brightlane.test');
  await application.Meteor.call('logout'); // the server doesn't know the user any more
  const show = jest.fn();
  await application.UsersService.deleteMyAccount({ current: { show } });
  expect(show.mock.calls).toEqual([[{ type: 'error', text: t('ERROR_OCCUPANT_ACTION') }]]);
  expect(application.Meteor.token).toBeDefined();
  expect(roots).toEqual([undefined]);
  await application.Dovralink.logout();
});

test('a deleted account is gone, with its credentials', async () => {
  await logIn('occupant@brightlane.test');
  await application.UsersService.deleteMyAccount();
  expect(roots.slice(1)).toEqual(['logout', 'login.home']);
  expect((await application.deviceStorage.getAllKeys()).filter((key) => key.startsWith('meteor.session'))).toEqual([]);
  await expect(logIn('occupant@brightlane.test')).rejects.toMatchObject({ reason: 'User not found' });
});

test('an account with which the stores review the application only looks deleted', async () => {
  await logIn(reviewer);
  await application.UsersService.deleteMyAccount();
  expect(roots.slice(1)).toEqual(['logout', 'login.home']);
  expect(application.Dovralink.isFakeRemoved(reviewer)).toBe(true);
  await logIn(reviewer);
  expect(application.Meteor.user.role).toBe('occupant');
  await application.Dovralink.logout();
});
