import { startUpdate } from 'expo-in-app-updates';
import { Linking } from 'react-native';
import { startStoreUpdate } from '.';

jest.mock('expo-application', () => ({ applicationId: 'test.dovra' }));
jest.mock('expo-in-app-updates', () => ({ startUpdate: jest.fn() }));

test('an update never runs in the background, where it would end by starting the application again', async () => {
  const openAddress = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  jest.mocked(startUpdate).mockResolvedValueOnce(true);
  await startStoreUpdate();
  expect(openAddress).not.toHaveBeenCalled();

  jest.mocked(startUpdate).mockResolvedValueOnce(false);
  await startStoreUpdate();
  expect(openAddress).toHaveBeenCalledWith('market://details?id=test.dovra');
  expect(jest.mocked(startUpdate).mock.calls).toEqual([[true], [true]]);
});
