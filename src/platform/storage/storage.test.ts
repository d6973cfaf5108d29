import AsyncStorage from '@react-native-async-storage/async-storage';
import { deviceStorage } from './index';

const session = JSON.stringify({ id: 'u1', token: 'é-token', type: 'login' });
const onDevice = async () => JSON.stringify(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()));

beforeEach(() => deviceStorage.clear());

test.each(['meteor.session.regularLogin', 'meteor.session.second.dovra:8080', 'VLX_LOGIN_STATE', 'nestServer:token'])(
  'keeps the credentials of %s sealed, in the ordinary key space',
  async (key) => {
    await deviceStorage.setItem(key, session);
    expect(await onDevice()).not.toContain('é-token');
    expect(await deviceStorage.getItem(key)).toBe(session);
    expect(await deviceStorage.multiGet(['region.selected', key])).toEqual([
      ['region.selected', null],
      [key, session],
    ]);
    expect(await deviceStorage.getAllKeys()).toEqual([key]);
    await deviceStorage.removeItem(key);
    expect(await deviceStorage.getItem(key)).toBeNull();
  },
);

test('seals what an earlier version left in the clear', async () => {
  await AsyncStorage.setItem('VLX_LOGIN_STATE', session);
  expect(await deviceStorage.getItem('VLX_LOGIN_STATE')).toBe(session);
  expect(await onDevice()).not.toContain('é-token');
  expect(await deviceStorage.getItem('VLX_LOGIN_STATE')).toBe(session);
});

test('a credential that can no longer be unsealed counts as absent', async () => {
  await AsyncStorage.setItem('nestServer:token', 'sealed:from another phone');
  expect(await deviceStorage.getItem('nestServer:token')).toBeNull();
});

test('a removal holds against a write that still runs', async () => {
  void deviceStorage.setItem('meteor.session.regularLogin', session);
  await deviceStorage.removeItem('meteor.session.regularLogin');
  expect(await deviceStorage.getAllKeys()).toEqual([]);
});

test('what the device does not let go of stops no logout; whoever has to know is told', async () => {
  const warning = jest.spyOn(console, 'warn').mockReturnValue();
  const removal = jest.spyOn(AsyncStorage, 'removeItem').mockRejectedValue(new Error('locked'));
  await deviceStorage.removeItem('a');
  await expect(deviceStorage.removeItemIf('a', () => true)).rejects.toThrow('locked');
  for (const spy of [removal, warning]) spy.mockRestore();
});
