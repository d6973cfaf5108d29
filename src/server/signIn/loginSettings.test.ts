import { loginSettings } from './loginSettings';

test('a server that answers null lets its users sign in with a password', async () => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('null'));
  expect(await loginSettings.load()).toBe(true);
  expect([loginSettings.isKnown, loginSettings.hasCustomLogin, loginSettings.isOnlyWayIn]).toEqual([
    true,
    false,
    false,
  ]);
});
