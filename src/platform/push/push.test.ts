import { push } from '.';

jest.unmock('.');
/** As on Android, where everything fails until the kit was started. */
jest.mock('react-native-onesignal', () => {
  let isStarted = false;
  const answer = (value: unknown) => async () => {
    if (!isStarted) throw new Error("Must call 'initWithContext' before use");
    return value;
  };
  const addEventListener = () => {};
  const initialize = () => {
    isStarted = true;
  };
  const Notifications = { addEventListener, getPermissionAsync: answer(true), canRequestPermission: answer(true) };
  return {
    OneSignal: {
      initialize,
      Notifications,
      User: { pushSubscription: { addEventListener, getIdAsync: answer('id') } },
    },
  };
});

const ask = () => Promise.all([push.hasPermission(), push.canRequestPermission(), push.getId()]);
const listeners = { onSubscription() {}, onOpened() {}, onReceived() {} };

test('a build without an application id asks the kit nothing', async () => {
  push.start('', listeners);
  expect(await ask()).toEqual([false, false, null]);
  push.start('id of the application', listeners);
  expect(await ask()).toEqual([true, true, 'id']);
});
