import { NativeModules, PermissionsAndroid } from 'react-native';
import { openAlert } from '../alerts';
import { requestDevicePermission } from './index.android';

jest.mock('../alerts', () => ({ openAlert: jest.fn() }));

const fine = 'android.permission.ACCESS_FINE_LOCATION';
const coarse = 'android.permission.ACCESS_COARSE_LOCATION';
const rationale = { title: 'Please allow location', message: 'It finds the doors around you.', buttonPositive: 'OK' };

const mustExplain = jest.fn();
NativeModules.PermissionsAndroid = { shouldShowRequestPermissionRationale: mustExplain };
const ask = jest.spyOn(PermissionsAndroid, 'requestMultiple');

test.each([
  ['granted', 'granted', 'granted'],
  ['denied', 'granted', 'denied'],
  ['never_ask_again', 'granted', 'blocked'],
] as const)(
  'an exact location that is %s, beside a rough one that is %s, counts as %s',
  async (exact, rough, status) => {
    ask.mockResolvedValue({ [fine]: exact, [coarse]: rough } as never);
    expect(await requestDevicePermission('location')).toBe(status);
    expect(ask).toHaveBeenLastCalledWith([fine, coarse]);
    expect(openAlert).not.toHaveBeenCalled();
  },
);

test('who has refused before reads what for, and is asked after that', async () => {
  ask.mockClear().mockResolvedValue({ [fine]: 'granted', [coarse]: 'granted' } as never);
  mustExplain.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await requestDevicePermission('location', rationale);
  expect(openAlert).not.toHaveBeenCalled();
  const asking = requestDevicePermission('location', rationale);
  await new Promise(setImmediate);
  expect(ask).toHaveBeenCalledTimes(1);
  jest.mocked(openAlert).mock.lastCall?.[0].buttons?.at(-1)?.onPress?.();
  expect(await asking).toBe('granted');
});
